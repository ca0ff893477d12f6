#pragma once

#include "Engine/Tweens/Tween.h"
#include "Game/Previews/Blocks/BlockPreviewStage.h"
#include "Game/Previews/Stages/PictureFill.h"
#include "Game/Previews/Stages/PreviewSelfRotateBehaviour.h"

namespace Nimb::Game {

struct IPreviewPositionOffsetApplier {
    virtual ~IPreviewPositionOffsetApplier() = default;
    virtual void ApplyYOffset(float yOffset) = 0;
};

// Lets the preview on its object bob up and down while nobody turns it.
class PreviewSineWaveBehaviour : public Component, public IBeginDragHandler, public IEndDragHandler {
public:
    void OnBeginDrag(PointerEventData&) override;
    void OnEndDrag(PointerEventData&) override { SpeedUp(); }

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PreviewSineWaveBehaviour>& record);

private:
    void SpeedUp();

    // That on the same object unless it is given.
    Handle<IPreviewPositionOffsetApplier> _targetPreview;
    float _waveFrequency = 3;
    // In metres.
    float _waveAmplitude = 0.05f;
    float _blendTime = 1;
    // How fast the wave's own time goes.
    float _currentVelocity = 0;
    float _time = 0;
    Tween _tween;
};

// Shows a block in the raw image of its object. Most blocks turn; what hangs on walls bobs.
class BlockPreviewImage : public PreviewImage, public IPreviewPositionOffsetApplier {
public:
    void LoadBlock(BlockKey blockKey, bool isWallDeco);
    // As it was before the player turned it.
    void ResetCamera();
    // By day or by night: how much of the day has passed.
    void SetDayNightProgress(float val) { GetStage().SetDayNightProgress(val); }
    // Covers the picture as much as its alpha says.
    void SetFillColor(const Color& color) { _fill.Set(*GetComponent<RawImage>(), color); }
    void ApplyYOffset(float yOffset) override;
    // Null when nothing is shown.
    SceneObject* ExposeBlock() { return GetStage().ExposeBlock(); }

    void OnAwake() override;
    static void Describe(ComponentRecord<BlockPreviewImage>& record);

private:
    BlockPreviewStage& GetStage() { return dynamic_cast<BlockPreviewStage&>(Stage()); }
    const char* StageAddress() const override { return "BlockPreviewStage"; }
    BlockPreviewSettingItem SettingOf(BlockKey blockKey) const;

    Handle<PreviewSelfRotateBehaviour> _previewSelfRotateBehaviour;
    Handle<PreviewSineWaveBehaviour> _previewSineWaveBehaviour;
    Handle<BlockPreviewSettings> _settings;
    PictureFill _fill;
    const Data::BlockRichTable* _blockRichTable = nullptr;
    BlockKey _blockKey;
};

}
