/*
 * Opens a single reusable tooltip beside a target. Open closes what is showing, then prepares the
 * position controller and the tooltip object if they are missing, and only then fills and places
 * the view. A cancellation source ties each opening to the next Hide, so a request given up while
 * still preparing does not appear later.
 */
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"

#include "Framework/Widgets/Items/UIItemSimpleTooltip.h"
#include "Framework/Widgets/Tooltips/TooltipPositionControllerProvider.h"
#include "Framework/Widgets/Tooltips/UITooltipFactory.h"
#include "Framework/Widgets/Tooltips/UITooltipUtils.h"

namespace Nimb::Framework {

UIItemSimpleTooltipOpener::UIItemSimpleTooltipOpener(
    Container& container, RectTransform& root, BackKeyManager& backKeyManager,
    TooltipPositionControllerProvider& tooltipPositionControllerProvider)
    : _container(container),
      _root(root),
      _backKeyManager(backKeyManager),
      _tooltipPositionControllerProvider(tooltipPositionControllerProvider) {}

void UIItemSimpleTooltipOpener::Open(RectTransform& target, const ItemKey& itemKey, const TooltipPlace& place,
                                     Sprite* overrideIcon) {
    // Comes before the type check, so asking for a Block also closes the tooltip of another item.
    Hide();
    const ItemType type = itemKey.Type;
    if (type == ItemType::Block || type == ItemType::Pipo || type == ItemType::Badge) return;
    OpenAsync({target, itemKey, place, overrideIcon});
}

void UIItemSimpleTooltipOpener::Hide() {
    _cts.CancelAndDispose();
    if (_instance) _instance->SetActive(false);
}

Task<> UIItemSimpleTooltipOpener::OpenAsync(Request request) {
    _cts = CancellationSource();
    co_await PrepareAsync(_cts.Token());
    Show(request);
}

Task<> UIItemSimpleTooltipOpener::PrepareAsync(CancellationToken token) {
    if (!_positionController) {
        auto* controller = co_await _tooltipPositionControllerProvider.GetAsync();
        // GetAsync is given no token, so a cancellation during that wait has to be checked here by
        // hand.
        token.ThrowIfRequested();
        _positionController = controller;
    }
    if (_instance) co_return;
    SceneObject* created = co_await UITooltipFactory::CreateAsync(*_root, "UIItemSimpleTooltip", token);
    // Keeps the new object out of sight until Show, which matters when it was only prewarmed.
    created->SetActive(false);
    // Another request may have been faster.
    if (_instance) {
        // Prewarming and opening can both be waiting for an object. The first to finish is kept
        // and the other destroys its own.
        Destroy(created);
    } else {
        _instance = created;
    }
}

void UIItemSimpleTooltipOpener::Show(const Request& request) {
    // The object is still inactive here, so the search must include inactive ones.
    auto& view = *_instance->GetComponentInChildren<UIItemSimpleTooltip>(Inactive::Included);
    // Layouts are made of what is active.
    _instance->SetActive(true);
    try {
        view.LoadContents(request.ItemKey, request.OverrideIcon.Get());
        UITooltipUtils::ShowByPositionController(view.Owner().GetRectTransform(), *request.Target, *_positionController,
                                                 request.Place);
    } catch (...) {
        // A failed load or placement must not leave a half-filled tooltip on screen.
        _instance->SetActive(false);
        throw;
    }
    UITooltipFactory::BindBackKey(_container, _backKeyManager, *_instance, [opener = Handle(this)] {
        if (opener) opener->Hide();
    });
}

// The empty token belongs to no opening, so Hide and Open do not cancel the prewarming.
Task<> UIItemSimpleTooltipOpener::PrewarmAsync() { return PrepareAsync({}); }

}
