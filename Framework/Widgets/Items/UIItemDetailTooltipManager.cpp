/*
 * Shows one shared detail tooltip that follows a target, loading its view on first use. Each
 * request moves an anchor to the target at once; the contents go straight into the view if it
 * exists, or wait in a single reserved slot until loading ends. Hide empties that slot, so a view
 * that arrives too late stays inactive. Showing and hiding both kill the running tweens first, so
 * the latest call decides how the view ends up.
 */
#include "Framework/Widgets/Items/UIItemDetailTooltipManager.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tweens/TransformTweens.h"

namespace Nimb::Framework {

namespace {
// Scale of the hidden view: it grows from 0.7 to 1 when shown and shrinks back when hidden.
constexpr float HiddenScale = 0.7f;
}

UIItemDetailTooltipManager::UIItemDetailTooltipManager(Container& container, RectTransform& root)
    : _container(container),
      _root(root),
      _functionalInfoProvider(container.Instantiate<UIFunctionalItemTooltipInfoProvider>()) {}

void UIItemDetailTooltipManager::ShowAndAttach(const ItemKey& itemKey, int, UIItemDetailTooltipPreset preset,
                                               Transform& target, float offsetY) {
    const auto item = itemKey.TryCast<FunctionalItemKey>();
    if (!item) throw ArgumentOutOfRangeException("itemKey: " + itemKey.ToString());
    _isShowing = true;
    Attach(target, offsetY);
    const Request request{*item, preset};
    if (_detailTooltip) return LoadContentsAndShow(request);
    // Overwrites an earlier waiting request. If A and then B are asked for during one load, only B
    // is shown.
    _reserved = request;
    if (!_isLoading) LoadAsync();
}

void UIItemDetailTooltipManager::Attach(Transform& target, float offsetY) {
    // The anchor is made once and kept. The tooltip is its child, so later calls only need to give
    // it a new source.
    if (!_followTransform) {
        auto& anchor = SceneObject::Create<RectTransform>("UIItemTooltipAnchor", _root.Get());
        _followTransform = anchor.Owner().AddComponent<FollowTransform>();
    }
    _followTransform->SetSource(&target, {0, offsetY, 0});
    // Places the anchor right away, so that the tooltip does not spend a moment at the previous
    // target.
    _followTransform->OnUpdate();
}

Task<> UIItemDetailTooltipManager::LoadAsync() {
    _isLoading = true;
    const SceneObject* original = nullptr;
    try {
        original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("UIItemDetailTooltip");
    } catch (...) {
        // The next request tries again.
        _isLoading = false;
        throw;
    }
    _isLoading = false;
    // The manager or the anchor may have gone during the wait, so both are checked before a view
    // is built under the anchor.
    if (!IsAlive() || !_followTransform) co_return;
    SceneObject& made = Templates::Instantiate(*original, &_followTransform->GetTransform(), _container);
    _detailTooltip = made.GetComponent<UIItemDetailTooltipPresenter>();
    // Starts from the hidden look, so that the first showing animates like later ones.
    made.GetTransform().SetLocalScale(Vector3::One * HiddenScale);
    made.GetComponent<CanvasGroup>()->Alpha = 0;
    const auto reserved = std::exchange(_reserved, std::nullopt);
    reserved ? LoadContentsAndShow(*reserved) : made.SetActive(false);
}

void UIItemDetailTooltipManager::LoadContentsAndShow(const Request& request) {
    _functionalInfoProvider->Initialize(request.Item);
    _detailTooltip->LoadContents(*_functionalInfoProvider, request.Preset);
    _detailTooltip->Owner().SetActive(true);
    Transform& view = _detailTooltip->GetTransform();
    // Stops a shrink left over from Hide, whose completion would otherwise deactivate the view
    // just after it was shown. The new tween carries on from the current scale.
    Tweens::Kill(view);
    TweenScale(view, Vector3::One, 0.2f).SetEase(Ease::OutBack);
    auto& group = *_detailTooltip->GetComponent<CanvasGroup>();
    Tweens::Kill(group);
    DOFadeIn(group, 0.15f);
}

void UIItemDetailTooltipManager::Hide() {
    constexpr float duration = 0.1f;
    // A second Hide ends here and does not restart the animation.
    if (!std::exchange(_isShowing, false)) return;
    _reserved.reset();
    if (!_detailTooltip) return;
    Transform& view = _detailTooltip->GetTransform();
    Tweens::Kill(view);
    // The object stays active until the shrink is over, since the fade of equal length needs it
    // visible.
    TweenScale(view, Vector3::One * HiddenScale, duration).OnComplete([&view] { view.Owner().SetActive(false); });
    auto& group = *_detailTooltip->GetComponent<CanvasGroup>();
    Tweens::Kill(group);
    DOFadeOut(group, duration);
}

}
