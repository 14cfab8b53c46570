// Objects on a layer are not drawn beyond the layer's distance.
#pragma once

class CameraLayersConfig : public Component {
    COMPONENT(CameraLayersConfig, Component)
public:
    struct LayerData {
        std::string LayerName;
        float DrawDistance = 0;  // metres
    };
    std::vector<LayerData> Layers;

    void OnCreated() override;
};
RECORD(CameraLayersConfig::LayerData, LayerName, DrawDistance)
