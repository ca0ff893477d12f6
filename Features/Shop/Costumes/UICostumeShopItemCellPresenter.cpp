/*
 * Fills one cell of the shop: the base class draws the costume, then this class adds the price and
 * the dot. Both come from the servant and the flag repo at the time of loading, so a purchase or a
 * click shows once the cell is loaded again.
 */
#include "Features/Shop/Costumes/UICostumeShopItemCellPresenter.h"

#include "Features/Shop/Costumes/CostumeShopPanelServant.h"
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"

namespace Nimb::Game {

void UICostumeShopItemCellPresenter::LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColorKey) {
    UICostumeItemCellPresenter::LoadContents(key, hairColorKey);
    const CostumeShopPanelServant& servant = *_costumeShopPanelServant;
    // An owned costume gets no offer even if it is on sale, so one null test covers both "owned"
    // and "not sold".
    const auto* offer = servant.IsOwned(key) ? nullptr : servant.GetItemCollection().TryGet(key);
    _simpleFSMController->SetStateWithoutTransition(offer != nullptr);
    if (offer) {
        _elementPrice->LoadContents(offer->Price, static_cast<Framework::Affordable>(servant.IsEnough(offer->Price)));
    }
    // The dot stays until the panel calls SetCheck for this key, which happens on a click.
    _newDot->SetActive(!_costumeShopRedDotFlagRepo->IsChecked(key));
}

void UICostumeShopItemCellPresenter::Describe(ComponentRecord<UICostumeShopItemCellPresenter>& record) {
    using Self = UICostumeShopItemCellPresenter;
    record.Extends<UICostumeItemCellPresenter>();
    record.Fields<&Self::_simpleFSMController, &Self::_elementPrice, &Self::_newDot>();
    record.Injects<&Self::_costumeShopPanelServant, &Self::_costumeShopRedDotFlagRepo>();
}

namespace {
const RegisterComponent<UICostumeShopItemCellPresenter> registeredUICostumeShopItemCellPresenter;
}

}
