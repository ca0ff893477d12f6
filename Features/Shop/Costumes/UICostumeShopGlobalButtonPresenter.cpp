/*
 * Sets the dot each time the component is enabled, from what Any of the flag repo returns at that
 * moment; a flag that changes while the button stays enabled shows after the next OnEnable.
 */
#include "Features/Shop/Costumes/UICostumeShopGlobalButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"

namespace Nimb::Game {

void UICostumeShopGlobalButtonPresenter::OnEnable() { _newDot->SetActive(_costumeShopRedDotFlagRepo->Any()); }

void UICostumeShopGlobalButtonPresenter::Describe(ComponentRecord<UICostumeShopGlobalButtonPresenter>& record) {
    using Self = UICostumeShopGlobalButtonPresenter;
    record.Fields<&Self::_newDot>();
    record.Injects<&Self::_costumeShopRedDotFlagRepo>();
}

namespace {
const RegisterComponent<UICostumeShopGlobalButtonPresenter> registeredUICostumeShopGlobalButtonPresenter;
}

}
