#pragma once

#include "Game/Previews/Stages/PreviewImage.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

// Shows one Pipo, which is there from the start and gets its looks from others.
class PipoPreviewStage : public PreviewStage {
public:
    PipoBaseSkeleton& Skeleton() { return *_pipoBaseSkeleton; }
    void ZoomCamera(float value) override { _camera->FieldOfView = _fieldOfView / value; }

    RenderTexture& SetSize(Vector2Int size) override;
    void OnAwake() override;
    static void Describe(ComponentRecord<PipoPreviewStage>& record);

private:
    const PipoAppearanceServiceCollection* _pipoAppearanceServices = nullptr;
    Handle<PipoBaseSkeleton> _pipoBaseSkeleton;
    float _fieldOfView = 0;
};

class PipoPreviewImage : public PreviewImage {
public:
    PipoBaseSkeleton& Skeleton() { return dynamic_cast<PipoPreviewStage&>(Stage()).Skeleton(); }
    static void Describe(ComponentRecord<PipoPreviewImage>& record) { record.Extends<PreviewImage>(); }

private:
    const char* StageAddress() const override { return "PipoPreviewStage"; }
};

// That of the Pipo in the preview on the same object, unless there is one already. Null without either.
Animator* FindPipoAnimator(const Component& component, Handle<Animator>& known);

}
