/*
 * Loads the PNG files of a folder into textures and shows one of them at a time in a picture
 * stretched over its parent. Choosing a folder reloads the list, and the arrow keys step through
 * it in a circle. Images owns the textures while the viewport only points at one, so the viewport
 * has to let go before the list is emptied. Init builds the viewport once; without it SetImage
 * does nothing.
 */
#include "game/dev/workshop/GostObject.h"

#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"

DESCRIBE(GostObject) {
    FIELDS(_selectedFolder);
    METHODS(Init, OnSelectFolder, LoadImages, PreviousGost, NextGost, SetImage, OnColorChange);
}

void GostObject::Init() {
    if (_inited) return;
    if (!Obj().GetComponent<UiRect>()) Obj().AddComponent<UiRect>();
    Obj().AddComponent<Canvas>();
    SceneObject& view = World::Create("Viewport", &Obj());
    auto rect = view.AddComponent<UiRect>();
    rect->AnchorMin = {0, 0};
    rect->AnchorMax = {1, 1};
    rect->SizeOffset = {};
    Viewport = view.AddComponent<RawImage>();
    Viewport->RayTarget = false;
    _inited = true;
}

void GostObject::OnFrame() {
    if (Input::WentDown("Left")) PreviousGost();
    if (Input::WentDown("Right")) NextGost();
}

void GostObject::OnSelectFolder(std::string path) {
    _selectedFolder = std::move(path);
    LoadImages();
}

void GostObject::LoadImages() {
    constexpr int kMostPixels = 8192;
    if (Viewport) Viewport->Texture = nullptr;
    Images.clear();
    std::error_code fault;
    // A full path on the right replaces the left side altogether, so both kinds of folder work
    // here.
    const auto folder = std::filesystem::path(Content::Folder()) / _selectedFolder;
    // The order of the entries is unspecified, so an index is a place in this list and not in an
    // alphabet. A folder that can't be opened gives no entries and sets the fault, which is
    // reported after the loop.
    for (const auto& entry : std::filesystem::directory_iterator(folder, fault)) {
        if (entry.path().extension() != ".png") continue;
        std::ifstream file(entry.path(), std::ios::binary);
        std::string bytes(std::istreambuf_iterator<char>(file), {}), error;
        std::optional<Picture> picture = ReadPng(bytes, kMostPixels, error);
        if (!picture) {
            LogError(*this, "{0}: {1}", entry.path().string(), error);
            continue;
        }
        Images.push_back(std::make_unique<Texture>());
        Images.back()->SetPixels(std::move(*picture));
    }
    if (fault) return LogError(*this, "{0}: {1}", folder.string(), fault.message());
    _imageIndex = 0;
    SetImage(0);
}

void GostObject::PreviousGost() {
    // From 0 of three pictures this goes to 2. With no pictures it gives -1, which SetImage takes
    // as nothing to show.
    _imageIndex = _imageIndex > 0 ? _imageIndex - 1 : int(Images.size()) - 1;
    SetImage(_imageIndex);
}
void GostObject::NextGost() {
    _imageIndex = _imageIndex + 1 < int(Images.size()) ? _imageIndex + 1 : 0;
    SetImage(_imageIndex);
}
void GostObject::SetImage(int index) {
    if (!Viewport || index >= int(Images.size())) return;
    Viewport->Texture = index < 0 ? nullptr : Images[size_t(index)].get();
    Viewport->SetEnabled(index >= 0);
}
