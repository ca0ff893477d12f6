/*
 * Fills a view with an item's texts, icon, amount and tooltip handling. LoadContents stores the
 * key first, since the amount and the tooltip depend on it later, and then chooses between a
 * block, a costume and a plain icon. Many of the views are optional and are skipped when they are
 * not assigned. The same view can be loaded again with another item, so what the last one showed
 * is hidden or replaced.
 */
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

#include "Base/Interface/PointerStreams.h"
#include "Base/Interface/Texts.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

namespace Nimb::Framework {

namespace {

void SetShown(const Component* component, bool isShown) {
    if (component) component->Owner().SetActive(isShown);
}

}

void UIContentsLoaderItemInfo::LoadContents(const ItemKey& itemKey) {
    _itemKey = itemKey;
    ShowTexts((*_itemTable)[itemKey]);
    // The grade of an earlier block must not stay. This comes before ShowIcon, which shows it
    // again for special blocks.
    SetShown(_blockGrade.Get(), false);
    ShowIcon(itemKey);
    ConnectLongPress();
    ConnectButton();
    SetBigIconActive(false);
}

void UIContentsLoaderItemInfo::LoadContents(const ItemKey& itemKey, int amount) {
    // The key has to be in place first, because SetAmount asks IsCounted about the item's type.
    LoadContents(itemKey);
    SetAmount(amount);
}

void UIContentsLoaderItemInfo::ShowTexts(const IItemInfo& info) {
    const auto show = [this](const Handle<UIText>& text, const TextKey& key) {
        if (text) text->Text = (*_textRepo)[key];
    };
    show(_nameText, info.Name);
    show(_descText, info.Desc);
    // Without such a text the view is hidden, so that the last item's words do not remain.
    SetShown(_howToGetDescText.Get(), !info.HowToGetDesc.IsNullOrEmpty());
    if (!info.HowToGetDesc.IsNullOrEmpty()) show(_howToGetDescText, info.HowToGetDesc);
}

std::array<Component*, 3> UIContentsLoaderItemInfo::IconViews() const {
    return {_icon.Get(), _blockIcon.Get(), _costumeIcon.Get()};
}

void UIContentsLoaderItemInfo::ShowOnly(const Component* icon) const {
    // Passing null hides every view there is, as when the fitting icon is not assigned.
    for (const Component* view : IconViews()) SetShown(view, view == icon);
}

void UIContentsLoaderItemInfo::ShowIcon(const ItemKey& itemKey) {
    // Blocks and costumes have views of their own; any other key takes its sprite from the icon
    // repository.
    if (const auto block = itemKey.TryCast<BlockKey>()) {
        ShowOnly(_blockIcon.Get());
        if (_blockIcon) FillBlock(*block);
    } else if (const auto costume = itemKey.TryCast<CostumeItemKey>()) {
        ShowOnly(_costumeIcon.Get());
        if (_costumeIcon) _costumeIcon->LoadContents(*costume);
    } else {
        ShowOnly(_icon.Get());
        if (_icon) FillIcon(itemKey);
    }
}

void UIContentsLoaderItemInfo::FillBlock(BlockKey key) {
    const BlockDetailInfo& info = (*_blockDetailTable)[key];
    _blockIcon->LoadContents(info);
    // Ordinary blocks leave the grade hidden, as LoadContents set it.
    if (!_blockGrade || !info.IsSpecialBlock()) return;
    SetShown(_blockGrade.Get(), true);
    _blockGrade->LoadContent(info.Grade);
}

void UIContentsLoaderItemInfo::FillIcon(const ItemKey& itemKey) {
    // Both sizes are filled, so that switching between them later needs no further load.
    for (const auto& icon : {_icon, _bigIcon}) {
        if (icon) icon->SetSpriteAsync(_itemIconRepo->LoadAsync(itemKey), Placeholder::Shown);
    }
}

void UIContentsLoaderItemInfo::SetBigIconActive(bool isActive) {
    // Without a big icon the normal one is left as it is.
    if (!_bigIcon) return;
    SetShown(_bigIcon.Get(), isActive);
    SetShown(_icon.Get(), !isActive);
}

bool UIContentsLoaderItemInfo::IsCounted() const {
    // Before an item is loaded its type is unknown, and an amount is shown as usual.
    if (!_itemKey) return true;
    const ItemType type = _itemKey->Type;
    return type != ItemType::Costume && type != ItemType::Badge && type != ItemType::ProfileCardBackground;
}

void UIContentsLoaderItemInfo::SetAmount(int amount) {
    if (!_amount) return;
    SetShown(_amount.Get(), IsCounted());
    // Kinds that are not counted show the big icon in place of the number.
    SetBigIconActive(!IsCounted());
    if (IsCounted()) _amount->LoadContents(amount);
}

void UIContentsLoaderItemInfo::SetNeededAmount(int needAmount, int ownAmount) {
    if (!_amount) return;
    SetShown(_amount.Get(), IsCounted());
    SetBigIconActive(!IsCounted());
    // The order of the arguments turns round here. Needing 3 and owning 2 shows just "3", coloured
    // as not enough unless the colour is kept.
    if (IsCounted()) _amount->LoadContentsForNeedAmount(ownAmount, needAmount, UIElementAmount::OwnedCount::Hidden);
}

void UIContentsLoaderItemInfo::HideAmount() { SetShown(_amount.Get(), false); }

void UIContentsLoaderItemInfo::HideDescriptions() {
    SetShown(_descText.Get(), false);
    SetShown(_howToGetDescText.Get(), false);
}

Transform& UIContentsLoaderItemInfo::GetIconTransform() const {
    // Takes the first icon view that is switched on, and the widget itself if there is none.
    for (const Component* view : IconViews()) {
        if (view && view->Owner().IsActiveSelf()) return view->GetTransform();
    }
    return GetTransform();
}

void UIContentsLoaderItemInfo::OpenTooltip(RectTransform& target) {
    if (_itemKey) _itemSimpleTooltipOpener->Open(target, *_itemKey);
}

void UIContentsLoaderItemInfo::ConnectLongPress() {
    if (!ShowTooltipOnLongPress) return;
    // Targets that are not assigned fall back to this widget, for the press as well as for the
    // place of the tooltip.
    if (!_tooltipLongPressTarget) _tooltipLongPressTarget = Owner().GetRectTransform();
    if (!_tooltipTarget) _tooltipTarget = Owner().GetRectTransform();
    _longDownDisposable = OnLongPointerDownAsObservable(*_tooltipLongPressTarget).Subscribe([this](Unit) {
        // The owner's callback runs before the tooltip opens.
        if (OnLongPresesDown) OnLongPresesDown();
        OpenTooltip(*_tooltipTarget);
    });
    _pointerUpDisposable = OnPointerUpAsObservable(*_tooltipLongPressTarget).Subscribe([this](PointerEventData*) {
        if (OnLongPresesUp) OnLongPresesUp();
        _itemSimpleTooltipOpener->Hide();
    });
}

void UIContentsLoaderItemInfo::ConnectButton() {
    // The exchange returns the old flag, so repeated loads add the listener just once. Without a
    // button the flag stays unset.
    if (!_detailTooltipButton || std::exchange(_isButtonConnected, true)) return;
    // The handle lets a click after the widget's end do nothing. The item is read at the click, so
    // the tooltip fits the latest load.
    _detailTooltipButton->OnClick.AddListener([self = Handle(this)] {
        if (self) self->OpenTooltip(self->Owner().GetRectTransform());
    });
}

void UIContentsLoaderItemInfo::OnDestroy() {
    // Both subscriptions call back into this widget and must not outlast it.
    _longDownDisposable.Dispose();
    _pointerUpDisposable.Dispose();
}

void UIContentsLoaderItemInfo::Describe(ComponentRecord<UIContentsLoaderItemInfo>& record) {
    using Self = UIContentsLoaderItemInfo;
    record.Fields<&Self::_nameText, &Self::_descText, &Self::_howToGetDescText>();
    // In default screens a long press is enough, and one size of icon.
    record.Field<&Self::_detailTooltipButton>().With(LeftOut{});
    record.Fields<&Self::_icon>();
    record.Field<&Self::_bigIcon>().With(LeftOut{});
    record.Fields<&Self::_blockIcon, &Self::_costumeIcon, &Self::_amount, &Self::_blockGrade,
                  &Self::ShowTooltipOnLongPress>();
    record.Field<&Self::_tooltipLongPressTarget>().With(LeftOut{});
    record.Field<&Self::_tooltipTarget>().With(LeftOut{});
    // These services are injected; the texts, icons and tooltips above use them without checks, so
    // they have to be there before the first load.
    record.Injects<&Self::_itemTable, &Self::_blockDetailTable, &Self::_textRepo, &Self::_itemIconRepo,
                   &Self::_itemSimpleTooltipOpener>();
}

namespace {
const RegisterComponent<UIContentsLoaderItemInfo> registeredUIContentsLoaderItemInfo;
}

}
