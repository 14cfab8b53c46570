#include "game/player/camera/main/CameraLayersConfig.h"

#include "engine/render/camera/Camera.h"
#include "game/core/Layers.h"

DESCRIBE(CameraLayersConfig) {
    FIELDS(Layers);
}

void CameraLayersConfig::OnCreated() {
    auto camera = Obj().GetComponent<Camera>();
    for (const LayerData& layer : Layers) {
        if (std::optional<int> number = ::Layers::Find(layer.LayerName))
            camera->LayerDistances[size_t(*number)] = layer.DrawDistance;
        else LogError(*this, "there is no layer {0}", layer.LayerName);
    }
}
