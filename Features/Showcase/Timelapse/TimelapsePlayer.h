#pragma once

#include <optional>

#include "Base/Records/BuildingBlueprint.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Video/Fwd.h"
#include "Features/Showcase/Timelapse/Timelapse.h"

namespace Nimb::Game {

// Shows once more how a building was put up, and films it.
class TimelapsePlayer : public Component {
public:
    // What everything is drawn into.
    RenderTexture& Texture() const { return *_texture; }
    // In seconds.
    float GetDuration() const;
    // The path of the film. There is none when it fails, or the player goes.
    Task<std::string> RecordAsync(std::string fileName);

    void OnAwake() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<TimelapsePlayer>& record);

private:
    // What is held while it films the village.
    struct Recording;

    Task<> PlayAsync();
    Task<> PlayAsync(Timelapse::Scene scene);
    Task<> PlayEndAsync();
    void FocusCameraToBlocks(const std::vector<BlockNode>& blocks, int sceneIndex) const;
    void ZoomOut();
    void StandInForBuilding();

    Handle<TimelapsePlayerSettings> _settings;
    Handle<VideoRecorder> _videoRecorder;
    Handle<AfterTimelapseLongTake> _longTake;
    const BuildingBlueprint* _buildingBlueprint = nullptr;
    TimelapseBlockSpawner* _blockSpawner = nullptr;
    const TimelapseCalculator* _timelapseCalculator = nullptr;
    FixedBuildingCameraController* _cameraController = nullptr;
    const IStructureRootProvider* _structureRoot = nullptr;
    const SegmentConstraint* _layout = nullptr;
    const SegmentRecord* _segment = nullptr;
    const RecordCollection* _records = nullptr;
    const SegmentSkinCatalogRepo* _skins = nullptr;
    Container* _container = nullptr;

    Owned<RenderTexture> _texture;
    std::optional<Timelapse> _timelapse;
    std::shared_ptr<Recording> _recording;
    Subscription _music;
    float _spinVelocity = 0;
};

}
