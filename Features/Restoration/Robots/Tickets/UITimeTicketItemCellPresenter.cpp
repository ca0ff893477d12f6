/*
 * Shows one kind of ticket with its icon, name and owned amount, and reacts to taps. LoadContents
 * fills the cell once, and UpdateAmount alone is enough after tickets were used. The amount
 * decides the look, the sound and whether a tap reaches the owner.
 */
#include "Features/Restoration/Robots/Tickets/UITimeTicketItemCellPresenter.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITimeTicketItemCellPresenter> registeredUITimeTicketItemCellPresenter;
}

void UITimeTicketItemCellPresenter::LoadContents(const FunctionalItemInfo& info, int amount, Stripe stripe,
                                                 OnClick onClick) {
    _itemKey = info.Key;
    _onClick = std::move(onClick);
    // The icon arrives later, and a placeholder is shown until then.
    _icon->SetSpriteAsync(_itemIcons->LoadAsync(info.Icon), Framework::Placeholder::Shown);
    _itemNameText->Text = (*_textRepo)[info.Name];
    _bg->SetActive(stripe == Stripe::Shown);
    // Sets the number and the look together, so they agree from the start.
    UpdateAmount(amount);
}

void UITimeTicketItemCellPresenter::UpdateAmount(int amount) {
    _amount = amount;
    _ownAmountText->Text = std::to_string(amount);
    // The state number is the negated answer: 0 with at least one ticket, 1 with none.
    _simpleFSMController->SetStateWithoutTransition(!HasItem());
}

void UITimeTicketItemCellPresenter::HandleOnClick() {
    _soundPlayer->PlayOneShot(HasItem() ? Framework::SoundEventNames::TapEnableButton
                                        : Framework::SoundEventNames::TapDisableButton);
    // Without a ticket the owner is not called, so its handler can rely on at least one being
    // there.
    HasItem() ? _onClick(*this) : _alert->Pop(TimeTicketTextKeys::AlertNotOwnedTimeTicketItem);
}

void UITimeTicketItemCellPresenter::Describe(ComponentRecord<UITimeTicketItemCellPresenter>& record) {
    using Self = UITimeTicketItemCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_icon, &Self::_itemNameText, &Self::_ownAmountText, &Self::_bg>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_textRepo, &Self::_alert, &Self::_soundPlayer, &Self::_itemIcons>();
}

}
