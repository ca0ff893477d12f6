#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Buildings/BuildingPreviewSettings.h"
#include "Game/Previews/Stages/PreviewStage.h"

namespace Nimb::Game {

struct BuildingPreviewOption {
    // The ground that belongs to the building.
    bool ActiveSegmentSkin = false;
    // The ground of the stage.
    bool ActiveGround = false;
    // The picture stands still once it is complete.
    bool IsSnapshot = false;

    bool operator==(const BuildingPreviewOption&) const = default;
    static void Describe(Record<BuildingPreviewOption>& record);
};

// Shows one building at a time. What stands here exists only while its own camera looks.
class BuildingPreviewStage : public PreviewStage {
public:
    // The multiplier makes everything larger. Null keeps the settings.
    RenderTexture& Setup(Vector2Int renderSize, const BuildingPreviewOption& option,
                         BuildingPreviewSettings* overrideSettings, std::optional<float> sizeMultiplier);
    void SetOverrideSetting(BuildingPreviewSettings& settings) { _settings = &settings; }

    // All heights are in metres. What cannot be shown is logged, and the stage stays empty.
    void LoadBuilding(const BuildingKey& key, float height);
    void LoadBlueprint(const StructureModel& model, const BuildingKey& key, float height);
    // The meshes stay with whoever has combined them.
    SceneObject& LoadCustomStructure(const MeshCombineResult& result, const UChunk2& size, float height);
    SceneObject& LoadSceneObject(SceneObject& object, const BuildingKey& key, float height);

    RenderTexture& SetSize(Vector2Int size) override;
    void ZoomCamera(float value) override;
    // Above the place that the settings say.
    void MoveCameraYOffset(float y);
    // The picture stands still after so many frames.
    void CaptureForFrame(int duration);
    // Draws what stands here once, and rests.
    void TakePicture(RenderTexture& picture);

    void OnAwake() override;
    void OnDestroy() override { _snapShotDelayTask.CancelAndDispose(); }
    static void Describe(ComponentRecord<BuildingPreviewStage>& record);

private:
    void Prepare(const CameraSettingBySegmentSize& setting, const SegmentSkinKey& skinKey, const UChunk2& size);
    float FitToSize(float fieldOfView) const;
    void SetupCamera(const CameraSettingBySegmentSize& setting);
    void SetupSegmentSkin(SegmentSkinKey key, const UChunk2& size);
    void LoadStructure(const StructureModel& model, const UChunk2& size);
    const SceneObject* FindTemplate(const BuildingKey& key) const;
    void Adopt(SceneObject& content);
    void HandleMissingMaterial(const Renderer& renderer) const override;
    void ShowContent();
    void HideContent();
    Task<> StopCameraAsync(int frameCount, CancellationToken token);

    Handle<SceneObject> _ground;
    Handle<BuildingPreviewSettings> _settings;
    const SegmentSkinCatalogRepo* _segmentSkinCatalogRepo = nullptr;
    const BuildingTable* _buildingTable = nullptr;
    const Framework::BuildingTemplateLoader* _buildingTemplateAssetLoader = nullptr;
    const Framework::AttractionBuildingPreviewTemplateLoader* _attractionBuildingPreviewTemplateLoader = nullptr;
    Data::BuildingTemplateCachedLoader* _buildingTemplateLoader = nullptr;
    StructureMeshCombiner* _combiner = nullptr;
    Container* _container = nullptr;

    BuildingPreviewOption _option;
    std::optional<float> _sizeMultiplier;
    // As the settings say, and as it became by the multiplier.
    float _fieldOfView = 0;
    float _cameraFieldOfViewOfSettings = 0;
    float _focusHeight = 0;
    Handle<SegmentSkinRenderer> _segmentSkin;
    Subscriptions _cameraCallbacks;
    CancellationSource _snapShotDelayTask;
};

}
