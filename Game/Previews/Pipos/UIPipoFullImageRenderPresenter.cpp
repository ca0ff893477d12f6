/*
 * Dresses a Pipo in a preview image, plays its animations and passes clicks on to a callback.
 * Dressing and animating share one skeleton, which is looked up on first use. The version of
 * LoadContents for a perk finds the clothes in the table, hands them to the version for an
 * appearance and then sets the fill colour, which the latter leaves as it was.
 */
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Engine/Interface/Button.h"
#include "Engine/Records/ValueForms.h"
#include "Game/Previews/Stages/PreviewView.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger pipoFullImageLogger("UIPipoFullImageRenderPresenter");
}

PipoBaseSkeleton& UIPipoFullImageRenderPresenter::Skeleton() {
    // Without a skeleton that was given, this needs a PipoPreviewImage on the same object whose
    // stage is ready.
    if (!_pipoBaseSkeleton) _pipoBaseSkeleton = GetComponent<PipoPreviewImage>()->Skeleton();
    return *_pipoBaseSkeleton;
}

void UIPipoFullImageRenderPresenter::LoadContents(PerkKey perkKey, bool useFillColor,
                                                  std::function<void()> clickCallback) {
    LoadContents((*_perkPipoRichTable)[perkKey].Fashion.GetAppearance(), std::move(clickCallback));
    // The empty colour is set too and not just left out, so that a view used again loses the tint
    // of the Pipo before.
    SetPipoFillColor(useFillColor ? _notOwnedColor : _emptyColor);
}

void UIPipoFullImageRenderPresenter::LoadContents(const PipoAppearance& appearance,
                                                  std::function<void()> clickCallback) {
    _pipoAppearanceServices->ApplyAppearance(Skeleton(), appearance);
    // An empty callback also replaces the old one, so clicks no longer reach whoever showed the
    // last Pipo.
    _clickCallback = std::move(clickCallback);
}

void UIPipoFullImageRenderPresenter::PlayAnimation(const std::string& stateName) {
    Animator& animator = *Skeleton().Animator;
    const bool isKnown = animator.HasState(stateName);
    if (!isKnown) {
        pipoFullImageLogger.Error(this, " [" + stateName + "] 애니메이션 스테이트가 없어서 임시로 Idle처리");
    }
    animator.Play(isKnown ? stateName : "IdleA01", 0);
    // Applies the state just begun without moving time on, so that the old pose isn't left
    // standing until the next update.
    animator.Update(0);
}

void UIPipoFullImageRenderPresenter::SetPipoFillColor(const Color& color) {
    _fill.Set(_pipoRenderImage ? *_pipoRenderImage : *GetComponent<RawImage>(), color);
}

void UIPipoFullImageRenderPresenter::HandleOnClickPipo() {
    if (_clickCallback) _clickCallback();
}

void UIPipoFullImageRenderPresenter::Describe(ComponentRecord<UIPipoFullImageRenderPresenter>& record) {
    using Self = UIPipoFullImageRenderPresenter;
    record.Fields<&Self::_pipoBaseSkeleton, &Self::_pipoRenderImage, &Self::_notOwnedColor, &Self::_emptyColor>();
    record.Operations<&Self::HandleOnClickPipo>();
    record.Injects<&Self::_perkPipoRichTable, &Self::_pipoAppearanceServices>();
}

namespace {

Component& MakePipoView(const PartPlan& plan) {
    SceneObject& view = AddPreviewView(plan);
    view.AddComponent<PipoPreviewImage>();
    auto& presenter = view.AddComponent<UIPipoFullImageRenderPresenter>();
    // The click is stored by name, which has to match the operation listed in Describe.
    view.AddComponent<Button>().OnClick.Stored.push_back({presenter, "HandleOnClickPipo", {}});
    return presenter;
}

const RegisterComponent<UIPipoFullImageRenderPresenter> registeredUIPipoFullImageRenderPresenter;
const RegisterPartLook<UIPipoFullImageRenderPresenter> lookOfUIPipoFullImageRenderPresenter({PartPlace::Picture,
                                                                                             &MakePipoView});

}

}
