/*
 * Declares the popup for looking at someone's pictures, its opener, and the popup for choosing
 * which own picture to take again. The first gets its images from the caller, the second asks the
 * servant for them. To get a choice, call LoadContents and await WaitForResult, which ends on a
 * click or when the popup is destroyed.
 */
#pragma once

#include <optional>

#include "Engine/Injection/TypeKey.h"
#include "Features/Showcase/Pictures/UIRepresentativeImageListBasePresenter.h"
#include "Framework/Screens/Fwd.h"
#include "Game/Openers/Players.h"

namespace Nimb::Game {

// The pictures of somebody's village.
class UIRepresentativeImageListPopupPresenter : public Component {
public:
    void LoadContents(RepresentativeImageSlotType start,
                      const std::map<RepresentativeImageSlotType, Handle<Texture>>& images) {
        _base->LoadContents(start, images);
    }
    static void Describe(ComponentRecord<UIRepresentativeImageListPopupPresenter>& record);

private:
    Handle<UIRepresentativeImageListBasePresenter> _base;
};

class RepresentativeImageListOpener : public Object, public IRepresentativeImageListOpener {
public:
    using Interfaces = Types<IRepresentativeImageListOpener>;

    explicit RepresentativeImageListOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    // Ends when the popup is open and filled, not when it is closed. The result points to the
    // object that carries the popup.
    Task<SceneObject*> OpenAsync(RepresentativeImageSlotType start,
                                 std::map<RepresentativeImageSlotType, Handle<Texture>> images) const override;

private:
    Framework::PopupOpener& _popupOpener;
};

// Which of his own pictures the player wants to take anew.
class UIRepresentativeImageSelectionPopupPresenter : public Component {
public:
    void LoadContents(RepresentativeImageSlotType start);
    // None when it is closed.
    Task<std::optional<RepresentativeImageSlotType>> WaitForResult() const { return _result.GetTask(); }
    // Answers with the slot that is current at the moment of the click.
    void HandleClickTakeRepresentativeImageButton();

    // Ends the wait for a player who leaves without choosing. After a click it changes nothing,
    // since a result is already set.
    void OnDestroy() override { _result.TrySetResult(std::nullopt); }
    static void Describe(ComponentRecord<UIRepresentativeImageSelectionPopupPresenter>& record);

private:
    Handle<UIRepresentativeImageListBasePresenter> _base;
    RepresentativeImageFlowServant* _servant = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    CompletionSource<std::optional<RepresentativeImageSlotType>> _result;
};

}
