/*
 * Runs a request from address to visible tooltip, with one shown at a time. Internal_OpenAsync
 * hides the current one, fetches the position controller and the instance where they are not there
 * yet, and lets Show fill, place and bind it. Each request has its own cancellation token, so a
 * newer request or Hide stops one that is still waiting.
 */
#include "Framework/Widgets/Tooltips/UITooltipOpener.h"

#include "Framework/Widgets/Tooltips/TooltipPositionControllerProvider.h"
#include "Framework/Widgets/Tooltips/UITooltipFactory.h"
#include "Framework/Widgets/Tooltips/UITooltipUtils.h"

namespace Nimb::Framework {

UITooltipOpener::UITooltipOpener(Container& container, RectTransform& root, BackKeyManager& backKeyManager,
                                 TooltipPositionControllerProvider& tooltipPositionControllerProvider)
    : _container(container),
      _root(root),
      _backKeyManager(backKeyManager),
      _tooltipPositionControllerProvider(tooltipPositionControllerProvider) {}

void UITooltipOpener::Hide() {
    // Stops a request that is still loading; the next line deals with one already shown. The
    // instance is only deactivated and stays in the map.
    _cts.CancelAndDispose();
    if (_currentInstance) _currentInstance->SetActive(false);
}

Task<> UITooltipOpener::Internal_OpenAsync(Request request) {
    Hide();
    _cts = CancellationSource();
    const CancellationToken token = _cts.Token();
    // Only requests with a place need the controller, and it is fetched once. The token is checked
    // before the member is written.
    if (request.Place && !_positionController) {
        auto* controller = co_await _tooltipPositionControllerProvider.GetAsync();
        token.ThrowIfRequested();
        _positionController = controller;
    }
    // A new address gets an empty handle from the lookup and is loaded; a known one is shown again
    // without waiting.
    if (!_instances[request.Address]) {
        SceneObject* created = co_await UITooltipFactory::CreateAsync(*_root, request.Address, token);
        _instances[request.Address] = created;
    }
    if (!IsAlive()) co_return;
    _currentInstance = _instances[request.Address];
    try {
        Show(request);
    } catch (...) {
        // Show activates the container first, so a failure after that would leave a half-filled
        // tooltip on screen.
        _currentInstance->SetActive(false);
        throw;
    }
}

void UITooltipOpener::Show(const Request& request) {
    SceneObject& container = *_currentInstance;
    container.SetActive(true);
    // The view's own object may still be inactive, as ShowAndSetAnimator activates it only below.
    auto* view = container.GetComponentInChildren<UITooltipBase>(Inactive::Included);
    if (!view) throw InvalidOperationException(request.Address + " has no tooltip.");
    view->SetContainer(container);
    view->ShowAndSetAnimator(request.Hiding);
    if (request.Initializer) request.Initializer(*view);
    RectTransform& rectangle = view->Owner().GetRectTransform();
    if (request.Place) {
        UITooltipUtils::ShowByPositionController(rectangle, *request.Target, *_positionController, *request.Place);
    } else {
        UITooltipUtils::ShowByPivot(rectangle, *request.Target);
    }
    // Bound last, so a showing that failed earlier leaves no back key action. The handle lets the
    // action do nothing once the opener is gone.
    UITooltipFactory::BindBackKey(_container, _backKeyManager, container, [opener = Handle(this)] {
        if (opener) opener->Hide();
    });
}

}
