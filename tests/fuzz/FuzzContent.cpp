// Texts and files that somebody broke on purpose: scenes, stored records, models, animators, consent strings,
// links, and what servers answer. One minute of each:
//     tests/fuzz/run 60
// The first byte chooses what the rest is read as.
#include <cstdint>

#include "engine/assets/GlbReader.h"
#include "engine/content/Json.h"
#include "engine/content/text/SceneText.h"
#include "engine/engine.h"
#include "game/core/save/AppData.h"
#include "sdk/privacy/tcf/TcfEuV2.h"
#include "tests/benchmarks/CpuTime.h"
#include "tests/fuzz/FuzzReaders.h"

// A component for the scene reader to fill, with fields of many kinds: plain values, an enum,
// records in a list, a map, references and hooks. Next and a row's Owner refer to the same type,
// so a text can tie parts into circles.
class FuzzPart : public Component {
    COMPONENT(FuzzPart, Component)
public:
    enum class Sides { Left, Right };
    struct Row {
        std::string Name;
        std::vector<float> Numbers;
        Ref<FuzzPart> Owner;
    };
    bool Flag = false;
    int Number = 0;
    std::string Text;
    Vec3 At;
    Sides Side = Sides::Left;
    std::vector<Row> Rows;
    std::map<std::string, Ref<Object>> Named;
    Ref<FuzzPart> Next;
    Hook<> Done;
    Hook<int, Ref<SceneObject>> Hit;

    void Go() {}
    // Two overloads, so that a hook's text has to find the right one by its arguments.
    void Take(int, std::string) {}
    void Take(Ref<SceneObject>) {}
    void TakeRows(std::vector<Row>) {}
};
// Texts reach fields and methods through these lists, so a new member must be added here to be
// fuzzed. Overloaded methods are listed with their parameter types, since the name alone wouldn't
// tell them apart.
ENUM(FuzzPart::Sides, Left, Right)
RECORD(FuzzPart::Row, Name, Numbers, Owner)
DESCRIBE(FuzzPart) {
    FIELDS(Flag, Number, Text, At, Side, Rows, Named, Next, Done, Hit);
    METHODS(Go, (Take, int, std::string), (Take, Ref<SceneObject>), TakeRows);
}

static void ReadAsScene(std::string_view text) {
    Content::Build(parsing::ParseFile("fuzz.scene", text));
    if (FuzzPart* part = World::Find<FuzzPart>().Get()) {
        // Runs whatever calls the text has tied to the hooks, then copies the object with its
        // references. The world is cleared in the end, so that nothing is left for the next input.
        part->Done.Invoke();
        part->Hit.Invoke(1, &part->Obj());
        World::Copy(part->Obj());
    }
    World::Clear();
}

static void ReadAsRecord(std::string_view text) {
    auto data = FromJson<AppData>(text);
    if (!data) return;
    // Compares two saved texts and not the input, which may be written differently and still mean
    // the same.
    std::string once = ToJson(*data);
    auto again = FromJson<AppData>(once);
    if (!again || ToJson(*again) != once) __builtin_trap();  // what was saved must come back
}

static void ReadAsModel(std::string_view file) {
    std::string error;
    auto model = ReadGlb(file, error);
    // A refused model must come with a reason; a refusal without one counts as a crash.
    if (!model && error.empty()) __builtin_trap();
    if (!model) return;
    // The results are dropped: the calls only have to survive whatever nodes and indices the file
    // holds.
    for (const ModelNode& node : model->Nodes) model->PlaceOf(node);
    model->Triangles();
}

static double gSlowestMs = 0;  // limit for a consent string; 0 (none) in tests, as the machine may be busy

static double ReadAsConsent(std::string_view text) {
    double start = CpuTime();
    // Each field gets a new reader and its own try, so a refusal of one doesn't spare the others.
    // Any exception but a runtime_error escapes and ends the run.
    for (const char* field :
         {"PurposeConsents", "PublisherCustomConsents", "VendorsAllowed", "VendorsDisclosed"})
        try {
            Gpp::Encoder::Section::TcfEuV2(std::string(text)).GetFieldValue(field);
        } catch (const std::runtime_error&) {  // refused
        }
    return CpuTime() - start;
}
static void CheckConsent(std::string_view text) {
    double fastest = ReadAsConsent(text);
    // Up to ten more tries, keeping the fastest: with a limit of 10, times of 14, 12 and 9 stop at
    // the third and pass. Only a text that is slow each time traps.
    for (int i = 0; i < 10 && gSlowestMs > 0 && fastest > gSlowestMs; ++i)  // the machine may be busy
        fastest = std::min(fastest, ReadAsConsent(text));
    if (gSlowestMs > 0 && fastest > gSlowestMs) __builtin_trap();
}

// libFuzzer calls this once before the first input. A test that calls LLVMFuzzerTestOneInput
// directly skips it, and so keeps its own log and content folder and has no time limit.
extern "C" int LLVMFuzzerInitialize(int*, char***) {
    gLogSink = [](LogLevel, const std::string&) {};
    Content::SetFolder("/nowhere");
    gSlowestMs = 10;
    return 0;
}

static void ReadAsSceneOrRecord(std::string_view text, bool isScene) {
    BeginRun();
    // Gives the fuzzed text two prefabs to build on: one whose hook calls an inner object, and one
    // that derives from it and changes a value inside.
    Content::SetFile("part.prefab",
                     "+ Part\n  FuzzPart Next=Inner Done -> Inner.Go()\n  + Inner\n    FuzzPart\n");
    Content::SetFile("other.prefab", "+ Other < part\n  ~ Inner\n    ~ :FuzzPart Number=3\n");
    if (isScene) ReadAsScene(text);
    else ReadAsRecord(text);
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    // An empty input has no first byte to choose by. One of a single byte is fine and hands its
    // reader an empty text.
    if (!size) return 0;
    std::string_view text(reinterpret_cast<const char*>(data) + 1, size - 1);
    switch (data[0]) {
        case 'a': fuzz::ReadAsAnimator(text); break;
        case 'c': CheckConsent(text); break;
        case 'g': ReadAsModel(text); break;
        case 'j': fuzz::ReadAsJson(text); break;
        case 'l': fuzz::ReadAsLink(text); break;
        case 'v': fuzz::ReadAsRemoteValues(text); break;
        // Only 's' means a scene; any byte without a case of its own is read as a record, so no
        // input goes to waste.
        default: ReadAsSceneOrRecord(text, data[0] == 's');
    }
    return 0;
}
