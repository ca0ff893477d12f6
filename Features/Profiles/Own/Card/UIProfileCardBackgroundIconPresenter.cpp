/*
 * Fills one icon in the list of card backgrounds and passes touches on. Init has to come first,
 * since it stores the click callback and the tooltip opener; LoadContents then ties the icon to
 * one background and can do so again for another. A click hands out that background's key, and a
 * long press shows its tooltip until the finger is lifted.
 */
#include "Features/Profiles/Own/Card/UIProfileCardBackgroundIconPresenter.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"

namespace Nimb::Game {

void UIProfileCardBackgroundIconPresenter::Init(std::function<void(ProfileCardBackgroundKey)> onClick,
                                                Framework::UIItemSimpleTooltipOpener& itemSimpleTooltipOpener) {
    _onClick = std::move(onClick);
    _itemSimpleTooltipOpener = &itemSimpleTooltipOpener;
}

void UIProfileCardBackgroundIconPresenter::LoadContents(const Data::ProfileCardBackgroundItemInfo& info,
                                                        bool isSelected, bool isNew) {
    // Only the address is kept, so the info must outlive its use here: clicks and long presses
    // read the key from it later.
    _info = &info;
    _itemIcon->SetCataloguedSpriteAsync(info.Icon, Framework::Placeholder::Shown);
    SetSelected(isSelected);
    _newDotGO->SetActive(isNew);
}

void UIProfileCardBackgroundIconPresenter::HandleOnClick() {
    if (_onClick) _onClick(_info->Key);
}
void UIProfileCardBackgroundIconPresenter::HandleOnLongPointDown() {
    _itemSimpleTooltipOpener->Open(Owner().GetRectTransform(), _info->Key);
}
void UIProfileCardBackgroundIconPresenter::HandleOnLongPointUp() {
    // OnDisable comes here too, perhaps before Init has stored an opener, hence the null check.
    if (_itemSimpleTooltipOpener) _itemSimpleTooltipOpener->Hide();
}

void UIProfileCardBackgroundIconPresenter::Describe(ComponentRecord<UIProfileCardBackgroundIconPresenter>& record) {
    using Self = UIProfileCardBackgroundIconPresenter;
    record.Fields<&Self::_selectedFSMController, &Self::_itemIcon, &Self::_newDotGO>();
    record.Operations<&Self::HandleOnClick, &Self::HandleOnLongPointDown, &Self::HandleOnLongPointUp>();
}

namespace {
const RegisterComponent<UIProfileCardBackgroundIconPresenter> registeredUIProfileCardBackgroundIconPresenter;
}

}
