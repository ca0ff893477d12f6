/*
 * Shows a tooltip with the icon of an item the player lacks, with or without the owned count. The
 * opener loads the tooltip's template on first use, places the instance under the target and
 * reuses it for later targets. Each new request cancels the one before, and the tooltip then sets
 * its contents, switches its state and places itself.
 */
#include "Framework/Widgets/Items/NotEnoughTooltipOpener.h"

#include "Base/Interface/Texts.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Tooltips/UITooltipUtils.h"

namespace Nimb::Framework {

namespace {
// The same name is used to load the template in SpawnAsync.
const RegisterScreen<UINotEnoughTooltip> registeredUINotEnoughTooltip("UINotEnoughTooltip");
}

void UINotEnoughTooltip::SetIcon(const Task<Sprite*>& task) {
    // Each state has its own icon view, so both are filled and the state decides which one is
    // seen.
    for (const auto& icon : {_itemIcon, _haveItemIcon}) icon->SetSpriteAsync(task, Placeholder::Shown);
}

void UINotEnoughTooltip::SetIcon(Sprite* sprite) {
    for (const auto& icon : {_itemIcon, _haveItemIcon}) icon->SetSprite(sprite);
}

void UINotEnoughTooltip::ShowInternal(RectTransform& target, State state) {
    Owner().SetActive(true);
    // The number of the state is its place in the States list in Describe, so the two orders have
    // to agree.
    _simpleFSMController->TransitionToState(static_cast<int>(state));
    // The placing depends on the tooltip's size, so the layout is rebuilt after the state and
    // texts have changed and before it is placed.
    LayoutRebuilder::ForceRebuildLayoutImmediate(Owner().GetRectTransform());
    UITooltipUtils::ShowByPivot(Owner().GetRectTransform(), target);
}

void UINotEnoughTooltip::ShowWithHaveCountInternal(RectTransform& target, std::int64_t haveCount) {
    // The count is written first, so that the layout is measured with it.
    SetText(_amountText, haveCount);
    ShowInternal(target, State::WithHaveCount);
}

void UINotEnoughTooltip::Show(RectTransform& target, const Task<Sprite*>& task) {
    SetIcon(task);
    ShowInternal(target, State::IconOnly);
}

void UINotEnoughTooltip::Show(RectTransform& target, Sprite* sprite) {
    SetIcon(sprite);
    ShowInternal(target, State::IconOnly);
}

void UINotEnoughTooltip::ShowWithHaveCount(RectTransform& target, const Task<Sprite*>& task, std::int64_t haveCount) {
    SetIcon(task);
    ShowWithHaveCountInternal(target, haveCount);
}

void UINotEnoughTooltip::ShowWithHaveCount(RectTransform& target, Sprite* sprite, std::int64_t haveCount) {
    SetIcon(sprite);
    ShowWithHaveCountInternal(target, haveCount);
}

void UINotEnoughTooltip::Describe(ComponentRecord<UINotEnoughTooltip>& record) {
    using Self = UINotEnoughTooltip;
    record.Fields<&Self::_itemIcon, &Self::_haveItemIcon>();
    record.Field<&Self::_amountText>().With(Label{"$client.BlockDetail.YouHave"});
    record.Field<&Self::_simpleFSMController>().With(
        States{{{"Icon", {"_itemIcon"}}, {"With the count", {"_haveItemIcon", "_amountText"}}}});
}

void NotEnoughTooltipOpener::Show(const ItemKey& itemKey, RectTransform& target) {
    ShowAsync(itemKey, std::nullopt, target);
}

void NotEnoughTooltipOpener::Show(const ItemKey& itemKey, std::int64_t ownCount, RectTransform& target) {
    ShowAsync(itemKey, ownCount, target);
}

void NotEnoughTooltipOpener::Hide() {
    if (_instance) _instance->Owner().SetActive(false);
}

// The key is copied and the target held by a handle, because the caller's references may be gone
// when the coroutine resumes.
Task<> NotEnoughTooltipOpener::ShowAsync(ItemKey itemKey, std::optional<std::int64_t> ownCount,
                                         Handle<RectTransform> target) {
    _cts.CancelAndDispose();
    _cts = CancellationSource();
    co_await SpawnAsync(target, _cts.Token());
    // The icon is not awaited; the tooltip opens with a placeholder until it arrives.
    const Task<Sprite*> icon = _itemIconRepo.LoadAsync(itemKey);
    // The test asks whether a count was given, not whether it is above zero, so a count of 0 is
    // shown as well.
    ownCount ? _instance->ShowWithHaveCount(*target, icon, *ownCount) : _instance->Show(*target, icon);
}

Task<> NotEnoughTooltipOpener::SpawnAsync(Handle<RectTransform> parent, CancellationToken token) {
    if (_instance) {
        _instance->GetTransform().SetParent(parent.Get(), Keep::WorldPlace);
        co_return;
    }
    const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("UINotEnoughTooltip");
    // A newer request may have come during the load. Without this check both would make an
    // instance.
    token.ThrowIfRequested();
    // The opener or the target may have been destroyed in the meantime.
    if (!IsAlive() || !parent) throw OperationCancelledException();
    SceneObject& made = Templates::Instantiate(*original, parent.Get(), parent->Owner().GetScene().GetContainer());
    _instance = made.GetComponent<UINotEnoughTooltip>();
}

}
