/*
 * Shows a block on a preview stage and keeps it in motion. LoadBlock puts the block on the stage
 * and picks the motion: wall decorations bob up and down, other blocks turn. The bobbing is a sine
 * wave whose clock is sped up by a tween and stopped by a drag. It reaches the stage through
 * ApplyYOffset.
 */
#include "Game/Previews/Blocks/BlockPreviewImage.h"

#include <cmath>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Tasks/FrameTime.h"
#include "Game/Previews/Stages/PreviewView.h"

namespace Nimb::Game {

void BlockPreviewImage::OnAwake() {
    PreviewImage::OnAwake();
    // References that are set already are kept. The two behaviours may still be missing after
    // this, which is why LoadBlock checks them.
    if (!_settings) _settings = AssetCatalog::Instance().Load<BlockPreviewSettings>("BlockPreviewSettings");
    if (!_previewSelfRotateBehaviour) _previewSelfRotateBehaviour = GetComponent<PreviewSelfRotateBehaviour>();
    if (!_previewSineWaveBehaviour) _previewSineWaveBehaviour = GetComponent<PreviewSineWaveBehaviour>();
}

BlockPreviewSettingItem BlockPreviewImage::SettingOf(BlockKey blockKey) const {
    return _settings->Get(blockKey, (*_blockRichTable)[blockKey].Template.Size);
}

void BlockPreviewImage::LoadBlock(BlockKey blockKey, bool isWallDeco) {
    // Kept for ResetCamera, which looks up the camera setting by this key.
    _blockKey = blockKey;
    // Stays empty for blocks that are not wall decorations, which differs from an offset of 0.
    std::optional<float> wallOffset;
    if (isWallDeco) wallOffset = _settings->WallPartsOffset();
    GetStage().LoadBlock(blockKey, SettingOf(blockKey), wallOffset);
    _lastZoomValue = _startZoomValue;
    // The two flags are opposite, so a block never turns and bobs at once.
    if (_previewSelfRotateBehaviour) _previewSelfRotateBehaviour->SetEnabled(!isWallDeco);
    if (_previewSineWaveBehaviour) _previewSineWaveBehaviour->SetEnabled(isWallDeco);
}

void BlockPreviewImage::ResetCamera() {
    // Without a stage there is no camera to set up, and the zoom is left alone too.
    if (!_stage) return;
    _lastZoomValue = _startZoomValue;
    GetStage().SetupCamera(SettingOf(_blockKey).CameraSetting);
}

void BlockPreviewImage::ApplyYOffset(float yOffset) {
    if (_stage) GetStage().ApplyYOffset(yOffset);
}

void BlockPreviewImage::Describe(ComponentRecord<BlockPreviewImage>& record) {
    using Self = BlockPreviewImage;
    record.Extends<PreviewImage>();
    record.Fields<&Self::_previewSelfRotateBehaviour, &Self::_previewSineWaveBehaviour, &Self::_settings>();
    record.Injects<&Self::_blockRichTable>();
}

void PreviewSineWaveBehaviour::OnEnable() {
    if (!_targetPreview) _targetPreview = GetComponent<IPreviewPositionOffsetApplier>();
    // With time and speed at 0 the wave starts from offset 0, so the block does not jump.
    _currentVelocity = 0;
    _time = 0;
    SpeedUp();
}

void PreviewSineWaveBehaviour::SpeedUp() {
    // An older tween would go on writing the same speed.
    _tween.Kill();
    _tween = TweenValue<float>([this] { return _currentVelocity; }, [this](float now) { _currentVelocity = now; }, 1,
                               _blendTime);
    _tween.SetTarget(*this);
}

void PreviewSineWaveBehaviour::OnUpdate() {
    _targetPreview->ApplyYOffset(_waveAmplitude * std::sin(_time * _waveFrequency));
    // The speed scales the clock and not the height of the wave. At a speed of 0.5 a frame of 0.02
    // seconds moves the wave on by 0.01, and at 0 the block rests where it is.
    _time += Time::Delta() * _currentVelocity;
}

void PreviewSineWaveBehaviour::OnBeginDrag(PointerEventData&) {
    // The tween has to go first, or it would raise the speed again during the drag. The block then
    // stays at its current height until SpeedUp runs.
    _tween.Kill();
    _currentVelocity = 0;
}

void PreviewSineWaveBehaviour::OnDisable() {
    _tween.Kill();
    // Puts the block back at its normal height. The target is missing if the behaviour was never
    // enabled.
    if (_targetPreview) _targetPreview->ApplyYOffset(0);
}

void PreviewSineWaveBehaviour::Describe(ComponentRecord<PreviewSineWaveBehaviour>& record) {
    using Self = PreviewSineWaveBehaviour;
    record.Fields<&Self::_targetPreview, &Self::_waveFrequency, &Self::_waveAmplitude, &Self::_blendTime>();
}

namespace {

Component& MakeBlockImage(const PartPlan& plan) {
    SceneObject& view = AddPreviewView(plan);
    auto& preview = view.AddComponent<BlockPreviewImage>();
    // Both motions are added here, and LoadBlock enables the one that fits the block.
    view.AddComponent<PreviewSelfRotateBehaviour>();
    view.AddComponent<PreviewSineWaveBehaviour>();
    return preview;
}

const RegisterComponent<PreviewSineWaveBehaviour> registeredPreviewSineWaveBehaviour;
const RegisterComponent<BlockPreviewImage> registeredBlockPreviewImage;
const RegisterPartLook<BlockPreviewImage> lookOfBlockPreviewImage({PartPlace::Picture, &MakeBlockImage});

}

}
