#include "engine/render/MeshRenderer.h"

#include "engine/assets/Model.h"
#include "engine/core/World.h"
#include "engine/core/log/Log.h"

namespace eng {

DESCRIBE(MeshRenderer) {
    FIELDS(Model, Tint, Material, FogShare, IsBackdrop, IsGround, CastsShadow, IsSeen, ReceivesShadows);
}

void MeshRenderer::OnCreated() {
    if (Mesh || Model.empty()) return;
    auto model = eng::Model::Load(Model);
    if (!model) return void(Mesh = MakeMissingMesh());
    Mesh = MeshRef(model, &model->Whole());  // keeps the model, so that all its renderers share one mesh
    if (model->Backdrop > 0) {
        IsBackdrop = true;
        FogShare = model->Backdrop;
    }
    CastsShadow = CastsShadow && model->CastsShadow && !IsBackdrop;
}

eng::Material& MeshRenderer::OwnMaterial() {
    if (_own && Material.Get() == _own.get()) return *_own;
    _own = Material ? Material->Copy() : std::make_unique<eng::Material>();
    Material = _own.get();
    return *_own;
}

Colour MeshRenderer::Value(std::string_view name) const {
    if (auto own = Overrides.Get(name)) return *own;
    return MaterialValue(name);
}
Colour MeshRenderer::MaterialValue(std::string_view name) const {
    return Material ? Material->Get(name) : eng::Material().Get(name);
}

void MeshRenderer::SetShadowMode(ShadowModes mode) {
    CastsShadow = mode != ShadowModes::Off;
    IsSeen = mode != ShadowModes::ShadowsOnly;
}

void MeshRenderer::Add(Frame& frame, DrawItem item) {
    item.IsSeen = IsSeen;
    item.IsGround = IsGround;
    if (item.FirstBone < 0) {
        _stillFor = item.Place == _place ? _stillFor + 1 : 0;
        _place = item.Place;
        item.IsStill = _stillFor >= kStill;
    }
    if (Material || !Overrides.Empty() || !ReceivesShadows) {
        _look = Material ? Material->Look() : Surface();
        Overrides.ApplyTo(_look);
        _look.ReceivesShadows = ReceivesShadows;
        item.Tint = item.Tint * _look.Tint;
        if (!_look.IsPlain()) item.Look = &_look;
    }
    frame.Items.push_back(std::move(item));
}

void MeshRenderer::Draw(Frame& frame) {
    if (Mesh) Add(frame, {Mesh, Obj().World(), Tint, -1, FogShare, IsBackdrop, CastsShadow});
}

}  // namespace eng
