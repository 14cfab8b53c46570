// The quality of the picture: the player's choice, or what suits the machine.
#pragma once

class GraphicsControllerDataSO : public Asset {
    ASSET(GraphicsControllerDataSO, Asset)
public:
    int LowEndRAM = 4000;                 // MB; machines with less are slow
    std::vector<std::string> LowEndGPUs;  // parts of the names of slow graphics processors

    bool IsLowEnd() const { return IsLowRAM() || IsLowGPU(); }
    bool IsLowRAM() const;
    bool IsLowGPU() const;
};

class GraphicsController : public Component {
    COMPONENT(GraphicsController, Component)
public:
    enum class QualityPresets { Low, High };
    static constexpr const char* QualityPPKey = "graphics_quality";

    Ref<GraphicsControllerDataSO> Config;  // null: no machine counts as slow

    void Init();
    int CurrentQualityIndex() const;
    QualityPresets CurrentQualityPreset() const { return IndexToPreset(CurrentQualityIndex()); }
    int SelectedQualityIndex() const;  // -1: the player has not chosen
    void SetSelectedQualityIndex(int);
    static QualityPresets IndexToPreset(int qualityIndex) {
        return qualityIndex == 0 ? QualityPresets::Low : QualityPresets::High;
    }
    bool IsLowEndDevice() const { return Config && Config->IsLowEnd(); }

    void LoadOrRecommended();
    void ApplyRecommended();
    void ApplyQuality(QualityPresets);  // saved like a choice of the player
    void SetLow() { ApplyQuality(QualityPresets::Low); }
    void SetHigh() { ApplyQuality(QualityPresets::High); }
    void ClearSavedQuality();
    void LogState() const;
};
ENUM(GraphicsController::QualityPresets, Low, High)
