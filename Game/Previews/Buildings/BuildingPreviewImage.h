#pragma once

#include <memory>

#include "Engine/Interface/Slider.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Game/Previews/Buildings/BuildingPictures.h"
#include "Game/Previews/Stages/PreviewImage.h"

namespace Nimb::Game {

// Shows a building in the raw image of its object. Snapshots have no stage of their own, unless they are given one or
// show what others have built: lists are full of them.
class BuildingPreviewImage : public PreviewImage, public Framework::IBuildingPreviewImage {
public:
    BuildingPreviewImage();
    ~BuildingPreviewImage() override;

    // As it looks when it is new. Null keeps the settings.
    void LoadBuilding(const BuildingKey& buildingKey, BuildingPreviewSettings* overrideSettings);
    void LoadBuilding(BuildingKey key) override { LoadBuilding(key, nullptr); }
    void LoadBlueprint(const StructureModel& structureModel, const BuildingKey& buildingKey,
                       BuildingPreviewSettings* overrideSettings = nullptr);
    // The meshes stay with whoever has combined them.
    SceneObject& LoadCustomStructure(const MeshCombineResult& meshCombineResult, const UChunk2& size, float maxHeight);
    SceneObject& LoadSceneObject(SceneObject& buildingObject, const BuildingKey& buildingKey, float maxHeight);

    void SetRotatable(bool isRotatable) override { SetRotateByDrag(isRotatable); }
    void ForceMoveCamera(Vector2 delta) override;

    // For what else is to be set. Shows from the next load on.
    BuildingPreviewOption& Option() { return _option; }
    void ForceMoveCameraRaw(Vector2 delta) { GetStage().MoveCameraRaw(delta); }
    void CaptureForFrame(int duration) { GetStage().CaptureForFrame(duration); }

    void OnAwake() override;
    void OnRectangleChanged() override;
    static void Describe(ComponentRecord<BuildingPreviewImage>& record);

private:
    bool HasOwnStage() const { return !_option.IsSnapshot || _stage || _stageTemplate; }
    BuildingPreviewStage& GetStage();
    void ShowPicture(const BuildingKey& buildingKey, const std::optional<StructureModel>& blueprint);
    void UpdatePicture();
    std::optional<float> SizeMultiplier(Vector2Int size) const;
    const char* StageAddress() const override { return "BuildingPreviewStage"; }
    RenderTexture& SetupStage(PreviewStage& stage, Vector2Int size) override;
    float ResolutionMultiplier() const override { return _resolutionMultiplier; }
    void HandleOnSlide(float value);

    Handle<BuildingPreviewSettings> _settingsOverride;
    BuildingPreviewOption _option;
    float _resolutionMultiplier = 1;
    // Raises the view.
    Handle<Slider> _slider;
    bool _overrideTextureSize = false;
    Vector2Int _textureSize;
    std::optional<Vector3> _overrideStageLocalPosition;
    const Model::SegmentRoughHeightCalculator* _heightCalculator = nullptr;
    Optional<Framework::SoundPlayer> _soundPlayer;
    Owned<Framework::SlideSoundPlayer> _slideSound;
    float _maxAltitudeDelta = 30;
    // Of a snapshot without a stage.
    std::optional<BuildingPicture> _shownPicture;
    std::shared_ptr<RenderTexture> _picture;
};

}
