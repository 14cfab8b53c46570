#include "engine/assets/ReadAhead.h"

#include <atomic>
#include <deque>
#include <future>
#include <set>

#include "engine/assets/Model.h"
#include "engine/assets/Picture.h"
#include "engine/content/Content.h"
#include "engine/content/text/FileReading.h"
#include "engine/content/text/SceneText.h"
#include "engine/core/threads/Worker.h"

namespace eng {

using namespace parsing;

namespace {

struct Kind {
    std::string Ending;
    void (*Read)(const std::string& name);
    void (*Prepare)(const std::string& name);
};
std::deque<Kind>& Kinds() {
    static std::deque<Kind> kinds;
    return kinds;
}
std::atomic<int> gLastScene = 0;

struct Errand {
    const Kind* For;
    std::string Name;
};

// Collects the files that texts name.
class Finder {
public:
    // Files for the objects that are in the scene from the start.
    void AddObjects(const std::vector<ObjectText>& objects) {
        for (const ObjectText& object : objects) {
            if (!object.Prefab.empty()) AddPrefab(object.Prefab);
            for (const ComponentText& component : object.Components) AddFields(component);
            AddObjects(object.Children);
        }
    }
    // Files that the texts read so far may need later.
    void AddLater() {
        while (!_later.empty()) {
            std::string name = std::move(_later.back());
            _later.pop_back();
            AddPrefab(name);
            if (auto text = Content::ReadFile(name + ".asset"))
                for (const ComponentText& asset : ParseFile(name, *text).Assets) AddFields(asset);
        }
    }
    std::vector<Errand> Take() { return std::exchange(_found, {}); }

    void AddFields(const ComponentText& component) {
        for (const FieldText& field : component.Fields) AddValue(field.Value);
    }

private:
    void AddPrefab(const std::string& name) {
        if (!_prefabs.insert(name).second) return;
        if (auto text = Content::ReadFile(name + ".prefab")) AddObjects(ParseFile(name, *text).Objects);
    }
    void AddValue(const Node& value) {
        for (const Node& item : value.Items) AddValue(item);
        bool isName = value.Kind == NodeKind::Word || value.Kind == NodeKind::Text;
        if (!isName || value.Text.find('/') == std::string::npos || !_names.insert(value.Text).second) return;
        _later.push_back(value.Text);
        for (const Kind& kind : Kinds()) {
            bool isFile = value.Text.ends_with(kind.Ending);
            std::string name = value.Text.substr(0, value.Text.size() - (isFile ? kind.Ending.size() : 0));
            if (Content::HasFile(name + kind.Ending)) _found.push_back({&kind, name});
        }
    }

    std::set<std::string> _prefabs, _names;
    std::vector<std::string> _later;
    std::vector<Errand> _found;
};

void ReadAll(const std::vector<Errand>& errands, std::atomic<float>& part) {
    constexpr size_t kThreads = 4;
    std::atomic<size_t> next = 0, done = 0;
    auto read = [&] {
        for (size_t i; (i = next++) < errands.size();) {
            errands[i].For->Read(errands[i].Name);
            part = float(++done) / float(errands.size());
        }
    };
    std::vector<std::future<void>> helpers;
    for (size_t i = 1; i < std::min(kThreads, errands.size()); ++i)
        helpers.push_back(std::async(std::launch::async, read));
    read();
}

// Called on the thread that has read the text of a scene, a template or a data asset.
void ReadFor(const FileText& file, std::atomic<float>& part) {
    bool isScene = file.Path.ends_with(".scene");
    int number = isScene ? ++gLastScene : gLastScene.load();
    if (isScene) BeginNewPictures();
    auto finder = std::make_shared<Finder>();
    finder->AddObjects(file.Objects);
    for (const ComponentText& asset : file.Assets) finder->AddFields(asset);
    std::vector<Errand> all = finder->Take();
    ReadAll(all, part);
    Worker::Do([finder, number, all = std::move(all)]() mutable {
        finder->AddLater();
        for (const Errand& errand : finder->Take()) {
            if (number != gLastScene) return;  // another scene is being loaded
            errand.For->Read(errand.Name);
            all.push_back(errand);
        }
        if (number == gLastScene) ForgetOldPictures();
        for (const Errand& errand : all)
            if (number == gLastScene && errand.For->Prepare) errand.For->Prepare(errand.Name);
    });
}

const bool gIsReady = [] {
    FileReading::OnRead(ReadFor);
    ReadAhead::AddKind(".glb", Model::ReadAhead, Model::PrepareAhead);
    ReadAhead::AddKind(".png", [](const std::string& name) { ReadPictureAhead(name + ".png"); });
    // This only puts the file into the system's cache, so that playing it needn't wait for the disk.
    ReadAhead::AddKind(".ogg", [](const std::string& name) { Content::ReadFile(name + ".ogg"); });
    return true;
}();

}  // namespace

void ReadAhead::AddKind(std::string ending, void (*read)(const std::string& name),
                        void (*prepare)(const std::string& name)) {
    Kinds().push_back({std::move(ending), read, prepare});
}

}  // namespace eng
