/*
 * Puts a building up again, scene by scene, before a turning camera and records it. OnAwake makes
 * the texture and the scenes. RecordAsync prepares the site, takes hold of the environment and the
 * camera, starts the recorder and the music, and runs PlayAsync through the scenes to the end.
 * Meanwhile OnUpdate turns the camera by _spinVelocity, so the tasks only have to set that value.
 * OnDestroy lets go of what is still held.
 */
#include "Features/Showcase/Timelapse/TimelapsePlayer.h"

#include <algorithm>

#include "Base/Records/SegmentConstraint.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Sound/Sound.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/Tween.h"
#include "Engine/Video/VideoRecorder.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Features/Showcase/Timelapse/AfterTimelapseLongTake.h"
#include "Features/Showcase/Timelapse/FixedBuildingCameraController.h"
#include "Features/Showcase/Timelapse/TimelapseBlockSpawner.h"
#include "Features/Showcase/Timelapse/TimelapseCalculator.h"
#include "Features/Showcase/Timelapse/TimelapseRecordEnvironment.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/RecordCollection.h"
#include "World/Buildings/SegmentBehaviours.h"
#include "World/Catalogs/SegmentSkins.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<TimelapsePlayer> registeredTimelapsePlayer;
constexpr float zoomSeconds = 1.5f, zoomFrom = 1.5f, secondsBeforeEnd = 1, holdSeconds = 5, extraSeconds = 7;

}

// Members are destroyed in reverse order, so the camera is given back before the environment goes.
struct TimelapsePlayer::Recording {
    Recording(Container& container, RenderTexture& target, FixedBuildingCameraController& camera)
        : Environment(container.Instantiate<TimelapseRecordEnvironment>(target)), Camera(camera.Link()) {}

    Owned<TimelapseRecordEnvironment> Environment;
    Subscription Camera;
};

void TimelapsePlayer::OnAwake() {
    const Vector2Int size = _settings->CaptureResolution;
    _texture = MakeOwned<RenderTexture>(RenderTextureDescription{.Width = size.x, .Height = size.y, .DepthBits = 24});
    std::vector<BlockNode> blocks;
    // The steps are joined into one list. Their order is kept but their borders are lost, so a
    // scene may begin in the middle of a step.
    for (const auto& step : *_buildingBlueprint) blocks.insert(blocks.end(), step.begin(), step.end());
    _timelapse.emplace(*_settings, std::move(blocks));
}

// An estimate: 10 scenes of 2 seconds give 27. The waits after the scenes add up to about 6
// seconds, and extraSeconds leaves one more.
float TimelapsePlayer::GetDuration() const {
    return _settings->SceneDuration * static_cast<float>(_timelapse->SceneCount()) + extraSeconds;
}

// The blocks appear where the finished building is.
void TimelapsePlayer::StandInForBuilding() {
    Transform& root = _structureRoot->Get();
    SegmentHideBehaviour::Instantiate(root.Owner(), *_container, _segment->Guid);
    constexpr float aboveGround = 0.01f;
    SegmentSkinUtils::Instantiate((*_skins)[SegmentSkinKey::Default], _layout->Size(), &root)
        .GetTransform()
        .SetLocalPosition(Vector3::Up * aboveGround);
}

Task<std::string> TimelapsePlayer::RecordAsync(std::string fileName) {
    StandInForBuilding();
    // Held before the capture starts, so that the film begins with the environment and the camera
    // already in place.
    _recording = std::make_shared<Recording>(*_container, *_texture, *_cameraController);
    _videoRecorder->Source = _texture.get();
    _videoRecorder->FileNamePrefix = std::move(fileName);
    _videoRecorder->StartCapture();
    _music = Play(_container->Resolve<Framework::GameBgmPlayer>(),
                  Sound::FindEvent(SoundEventNames::TimeLapseRecordingBgm).Id);
    co_await IfAlive(*this, PlayAsync());
    _music.Dispose();
    _container->Resolve<Framework::SoundPlayer>().PlayOneShot(SoundEventNames::TimeLapseRecordCompleteBgm);
    const Task<std::string> written = _videoRecorder->StopCaptureAsync();
    // Let go before the wait for the file, so that the camera isn't held while it is written.
    // After the closing card it is null already, and this changes nothing.
    _recording = nullptr;
    co_return co_await IfAlive(*this, written);
}

Task<> TimelapsePlayer::PlayAsync() {
    // This distance lasts only if the scenes don't focus on their blocks; FocusCameraToBlocks sets
    // its own for each scene.
    _cameraController->MutateCamera([this](const CameraState& state) {
        return state.MutateCameraDistance(_cameraController->DefaultDistance() * _settings->FinalDistanceMultiplier);
    });
    _spinVelocity = _settings->AngularVelocity;
    for (const Timelapse::Scene& scene : _timelapse->GetScenes()) {
        if (!scene.Blocks.empty()) co_await IfAlive(*this, PlayAsync(scene));
    }
    // The last blocks may still be falling, since spawning doesn't wait for its tweens.
    _blockSpawner->ReturnAllAnimations();
    _cameraController->Reset();
    _spinVelocity = _settings->FinalAngularVelocity;
    // Has to follow Reset, which would overwrite the distance. It isn't awaited: the zoom takes
    // 1.5 seconds and the delay 1, so it runs on into the end.
    ZoomOut();
    co_await IfAlive(*this, Delay(secondsBeforeEnd));
    co_await IfAlive(*this, PlayEndAsync());
    _spinVelocity = 0;
}

Task<> TimelapsePlayer::PlayEndAsync() {
    // Both ends last about 5 seconds: 5 of the building, or 2 of it and 3 of the card.
    if (!_settings->ShowQrCodeScene || !_longTake) co_return co_await Delay(holdSeconds);
    _longTake->Setup(_records->ToUserInfoRecord(),
                     DeepLinkParser::CreateAttractionLink(_records->User.Mid, _segment->Guid));
    constexpr double secondsOfBuilding = 2;
    co_await IfAlive(*this, Delay(secondsOfBuilding));
    // The village would be drawn over it.
    _recording = nullptr;
    co_await IfAlive(*this, _longTake->PlayAsync(*_texture));
}

// Some of the blocks appear one by one, the others together: at the end of the scene, or at the beginning of the last
// one, so that the building is always finished by a block that falls into its place.
Task<> TimelapsePlayer::PlayAsync(Timelapse::Scene scene) {
    // Blocks of the scene before are put in place at once, so that none is still falling when the
    // camera moves on.
    _blockSpawner->ReturnAllAnimations();
    const auto count = std::ssize(scene.Blocks);
    // A maximum below the minimum is ignored. With 1 and 5, a scene of 8 blocks lets 5 fall and
    // then adds 3; the last scene adds its first 3 and then lets 5 fall.
    const auto animated =
        std::min<std::ptrdiff_t>(count, std::max(_settings->MinBlockCountPerScene, _settings->MaxBlockCountPerScene));
    const auto first = scene.Blocks.begin() + (scene.IsLast ? count - animated : 0);
    const std::vector<BlockNode> blocks(first, first + animated);
    if (scene.IsLast) _blockSpawner->SpawnBlocksImmediately({scene.Blocks.begin(), first});
    // Looks only at the blocks that fall, not at those that appear together.
    if (_settings->FocusCameraToBlocks) FocusCameraToBlocks(blocks, scene.Index);
    co_await IfAlive(*this, _blockSpawner->SpawnBlocksAsync(blocks, _settings->SceneDuration));
    if (!scene.IsLast) _blockSpawner->SpawnBlocksImmediately({first + animated, scene.Blocks.end()});
}

void TimelapsePlayer::FocusCameraToBlocks(const std::vector<BlockNode>& blocks, int sceneIndex) const {
    const auto [center, range] = _timelapseCalculator->GetProperRange(blocks);
    // The centre is in the space of the structure, but the camera needs it in that of the world.
    const Vector3 place = _structureRoot->Get().TransformPoint(center);
    const int lastScene = _timelapse->SceneCount() - 1;
    // Runs from 0 in the first scene to 1 in the last: scene 2 of 5 has 2 / 4 = 0.5. A single
    // scene stays at 0, and so at StartTilt, without a division by zero.
    const float progress = lastScene > 0 ? static_cast<float>(sceneIndex) / static_cast<float>(lastScene) : 0;
    _cameraController->MutateCamera([&](const CameraState& state) {
        return state.MutateFieldOfView(_settings->FOVOverride)
            .MutateElbowTilt(Lerp(_settings->StartTilt, _settings->EndTilt, progress))
            .MutateRootPosition(XZ(place))
            .MutateElbowHeight(place.y)
            .MutateCameraDistance(range * _settings->RangeMultiplier);
    });
}

void TimelapsePlayer::OnUpdate() {
    if (_spinVelocity == 0) return;
    // Scaled by the time of the frame, so the speed doesn't depend on the frame rate: 30 degrees a
    // second add 0.6 in a frame of 0.02 seconds.
    _cameraController->MutateCamera([turn = _spinVelocity * Time::Delta()](const CameraState& state) {
        return state.MutateRootSpin(state.RootSpin + turn);
    });
}

void TimelapsePlayer::ZoomOut() {
    const float end = _cameraController->DefaultDistance() * _settings->FinalDistanceMultiplier;
    // Begins nearer and moves out: for an end of 90 it starts at 60. The value is shared with the
    // getter, which outlives this call, and it stays the start, since the setter writes to the
    // camera instead.
    const auto distance = std::make_shared<float>(end / zoomFrom);
    TweenValue<float>([distance] { return *distance; },
                      [this](float value) {
                          _cameraController->MutateCamera(
                              [value](const CameraState& state) { return state.MutateCameraDistance(value); });
                      },
                      end, zoomSeconds)
        .SetTarget(*this);
}

// Covers a player that goes in the middle of a film, before RecordAsync gets to its own last
// steps.
void TimelapsePlayer::OnDestroy() {
    _music.Dispose();
    _recording = nullptr;
    if (_videoRecorder) _videoRecorder->CancelCapture();
}

void TimelapsePlayer::Describe(ComponentRecord<TimelapsePlayer>& record) {
    using Self = TimelapsePlayer;
    record.Fields<&Self::_settings, &Self::_videoRecorder, &Self::_longTake>();
    // These are plain pointers that the player doesn't own. They have to be set before OnAwake,
    // which already reads the blueprint.
    record.Injects<&Self::_buildingBlueprint, &Self::_blockSpawner, &Self::_timelapseCalculator,
                   &Self::_cameraController, &Self::_structureRoot, &Self::_layout, &Self::_segment, &Self::_records,
                   &Self::_skins, &Self::_container>();
}

}
