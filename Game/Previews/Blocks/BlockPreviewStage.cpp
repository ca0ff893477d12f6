/*
 * Puts one block on the stage, aims a camera without perspective at it and keeps its light in line
 * with the time of day. Loading clears the old block, creates the new one, places it, sets up the
 * camera and gathers the renderers that take custom light. The light is applied last, because it
 * reaches only renderers already gathered. Changes of height, zoom or daylight then work on the
 * stored base values without loading the block again.
 */
#include "Game/Previews/Blocks/BlockPreviewStage.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Errors.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"
#include "World/DayNight/Effects/BloomBehaviour.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger blockPreviewStageLogger("BlockPreviewStage");
const RegisterComponent<BlockPreviewStage> registeredBlockPreviewStage;

SegmentRenderMode RenderModeOf(BlockTemplateType type) {
    switch (type) {
        case BlockTemplateType::Normal: return SegmentRenderMode::Simple;
        case BlockTemplateType::GachaResult: return SegmentRenderMode::BlockGacha;
    }
    // A value outside the two known types ends here and throws.
    ThrowOutOfRange("BlockTemplateType", static_cast<int>(type));
}

void StopSounds(const SceneObject& block) {
    if (auto* sound = block.GetComponent<Framework::SfxAnimationEventPlayBehaviour>()) sound->StopSoundImmediately();
    if (auto* sounds = block.GetComponent<Framework::SfxAnimationEventImprovedPlayBehaviour>()) {
        sounds->TryStopSoundAll();
    }
}

}

// From here on the phase of the glow is the one that ForceUpdateDayNightSystem sets.
void BlockPreviewStage::OnAwake() { _bloom->IgnoreGlobalPhase(); }

RenderTexture& BlockPreviewStage::SetSize(Vector2Int size) {
    RenderTexture& texture = PreviewStage::SetSize(size);
    // The post process has its own target, so it must be given the texture again at each change of
    // size.
    _postProcessApplier->SetTargetTexture(&texture);
    return texture;
}

void BlockPreviewStage::RemoveBlock() {
    // Sounds are stopped while the block can still be reached, before its handle is cleared and
    // the content removed.
    if (_inst) StopSounds(*_inst);
    _inst = nullptr;
    _customLightRenderers.clear();
    RemoveContent();
    _materialCollection.Clear();
}

void BlockPreviewStage::LoadBlock(BlockKey key, const BlockPreviewSettingItem& row,
                                  std::optional<float> wallDecoOffsetY) {
    // Worked out before anything is removed, so an unknown type throws while the old block is
    // still in place.
    const SegmentRenderMode mode = RenderModeOf(_blockTemplateType);
    RemoveBlock();
    _inst = _blockTemplateLoader->TryInstantiate(key, *_contentRoot, mode);
    if (!_inst) {
        return blockPreviewStageLogger.Error(
            this, key.ToString() + "의 프리팹 로드에 실패하였습니다. Type: " + LogText(_blockTemplateType));
    }
    // The height is stored before ApplyYOffset reads it. With an OffsetY of 0.1 and a wall offset
    // of 0.5 the block rests at 0.6, and a later offset of 0.05 puts it at 0.65. Offsets do not
    // add up from call to call.
    _height = row.OffsetY + wallDecoOffsetY.value_or(0);
    if (wallDecoOffsetY) _inst->GetTransform().SetLocalEulerAngles({90, 0, 0});
    ApplyYOffset(0);
    SetupCamera(row.CameraSetting);
    Adopt(*_inst);
    for (auto* renderer : _inst->GetComponentsInChildren<ICustomLightRenderer>(Inactive::Included)) {
        _customLightRenderers.emplace_back(renderer);
    }
    ForceUpdateDayNightSystem();
}

void BlockPreviewStage::ApplyYOffset(float yOffset) {
    if (_inst) _inst->GetTransform().SetLocalPosition({0, _height + yOffset, 0});
}

void BlockPreviewStage::SetupCamera(const CameraSetting& setting) {
    constexpr Vector3 usualView{18, 210, 0};
    _camera->SetEnabled(true);
    _camera->IsOrthographic = true;
    // Kept apart from the camera's own value, because ZoomCamera divides this one each time. At
    // 0.15 a zoom of 2 gives 0.075, and a zoom of 1 brings back 0.15.
    _orthographicSize = setting.OrthographicSize;
    _camera->OrthographicSize = _orthographicSize;
    Transform& pivot = _cameraTransform->GetTransform();
    pivot.SetLocalPosition(Vector3::Zero);
    pivot.SetLocalEulerAngles(usualView);
    _camera->GetTransform().SetLocalPosition(Vector3{0, 0, -setting.CameraDistance} + setting.CenterOffset);
    UpdateFarClipPlane();
}

void BlockPreviewStage::SetDayNightProgress(float progress) {
    _dayNightProgress = progress;
    ForceUpdateDayNightSystem();
}

void BlockPreviewStage::ForceUpdateDayNightSystem() {
    const DayNightModel& model = ApplyLight();
    _bloom->ForceSetPhase(model.GlobalPhase.z);
    const CustomLighting lighting = model.ToCustomLighting();
    for (const auto& renderer : _customLightRenderers) {
        // The handles do not keep a renderer in the list valid, so each is checked before use.
        if (renderer) renderer->ApplyLighting(lighting);
    }
}

void BlockPreviewStage::Describe(ComponentRecord<BlockPreviewStage>& record) {
    using Self = BlockPreviewStage;
    record.Extends<PreviewStage>();
    record.Field("_blockRoot", &Self::_contentRoot);
    record.Fields<&Self::_postProcessApplier, &Self::_bloom, &Self::_blockTemplateType>();
    record.Injects<&Self::_blockTemplateLoader>();
}

}
