/*
 * Handles the clicks in the blueprint detail popup. Views switch at once, while liking, renaming
 * and fetching the buyers run as tasks through the shared _flow and wait under IfAlive, since the
 * popup may be gone when the answer comes. Buying is handed over whole to the servant. Blocks and
 * buyers are loaded at their first showing and then kept, and a like redraws the buttons through
 * ShowChanges.
 */
#include "Base/Interface/RectTransformUtils.h"
#include "Base/Scenes/SceneObjects.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupServant.h"
#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailPopupPresenter.h"
#include "Features/BlueprintCatalog/Detail/UIBlueprintInteractionUserListPresenter.h"
#include "Features/BlueprintCatalog/Detail/UIBlueprintNameChangePopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Hud/Profiles/ProfilePopupOpenActionBehaviour.h"
#include "Game/Previews/Blueprints/BlueprintSourceTooltipService.h"
#include "Game/Previews/Lists/UIBlockListPresenter.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"

// What the player does with a blueprint that he looks at.
namespace Nimb::Game {

namespace {
// Nothing refers to this object by name; it is there for what its construction registers. The
// matching Describe is in UIBlueprintDetailPopupPresenter.cpp.
const RegisterComponent<UIBlueprintDetailPopupPresenter> registeredUIBlueprintDetailPopupPresenter;
}

void UIBlueprintDetailPopupPresenter::HandleOnClickBlockList() {
    const bool isShown = _views->CurrentState() == static_cast<int>(View::Blocks);
    // Works as a toggle: Blocks goes back to Building, while Building and Buyers both go to
    // Blocks. The view has to switch before the list is filled below, and std::exchange returns
    // false only the first time, so the list is filled once.
    _views->SetStateWithoutTransition(static_cast<int>(isShown ? View::Building : View::Blocks));
    // The list only works where it is seen.
    if (!std::exchange(_hasBlocks, true)) _blockList->LoadContents(_structure, AltBlocks::CountAsSpecial);
}

void UIBlueprintDetailPopupPresenter::HandleOnClickBuyerList() {
    _flow.Run([this] { return ShowBuyersAsync(); });
}

Task<> UIBlueprintDetailPopupPresenter::ShowBuyersAsync() {
    if (!_hasBuyers) {
        auto buyers = co_await IfAlive(*this, _services->Buyers.GetBuyerList(_blueprint->Guid));
        // The list sets up its ListView in OnAwake, so its view is shown before it is given the
        // buyers.
        _views->SetStateWithoutTransition(static_cast<int>(View::Buyers));
        _interactionUserList->LoadContents(std::move(buyers));
        // Set only after the answer has come, so that an attempt which ends early is repeated at
        // the next click.
        _hasBuyers = true;
    }
    _views->SetStateWithoutTransition(static_cast<int>(View::Buyers));
}

void UIBlueprintDetailPopupPresenter::HandleOnClickLike() {
    _flow.Run([this] { return LikeAsync(); });
}

Task<> UIBlueprintDetailPopupPresenter::LikeAsync() {
    // On false nothing changes here: no entry in Likes, no effect and no redraw.
    if (!co_await IfAlive(*this, _services->Servant.LikeBlueprintAsync(_blueprint))) co_return;
    // Another device may have liked it.
    _services->Likes.Add(_blueprint->Guid);
    _likeEffect->Play();
    // The guid has to be in Likes by now, because ShowChanges looks there to turn the button from
    // CanLike to Done.
    ShowChanges();
}

void UIBlueprintDetailPopupPresenter::HandleOnClickBuyBlueprint() {
    const RectTransform& button = Base::GetRectTransform(*_purchaseButton);
    // Goes neither through _flow nor under IfAlive, as the purchase must be able to outlast this
    // popup.
    _services->Servant.RunPurchaseBlueprintFlowAsync(_blueprint, &Owner(),
                                                     RectTransformUtils::GetCenterWorldPosition(button));
}

void UIBlueprintDetailPopupPresenter::HandleOnClickOriginMaker() {
    // A preset has no player's profile to open, so a tooltip tells its source instead.
    if (const auto* preset = dynamic_cast<const PresetBlueprintRecord*>(_blueprint.get())) {
        return _services->SourceTooltips.OpenHjwTooltip(Base::GetRectTransform(*_ownerProfile),
                                                        preset->BlueprintSource);
    }
    UserProfilePopupOpenerUtils::OpenWithYouMarkHandleAsync(_services->Profiles, _originMaker, *_creatorLicense, true);
}

void UIBlueprintDetailPopupPresenter::HandleOnClickShare() {
    _shareBlueprintPopupOpener->OpenAsync(*_blueprint, _originMaker);
}

void UIBlueprintDetailPopupPresenter::HandleOnClickNameChange() {
    _flow.Run([this] { return ChangeNameAsync(); });
}

Task<> UIBlueprintDetailPopupPresenter::ChangeNameAsync() {
    auto* popup = co_await IfAlive(*this, PopupViews::OpenAsync<UIBlueprintNameChangePopupPresenter>(
                                              _services->Popups, "UIBlueprintNameChangePopup"));
    // Both popups share the one record. The title here follows a new name through the subscription
    // in Construct, not through this flow.
    popup->LoadContents(_blueprint);
}

}
