#include "Features/Shop/Costumes/UICostumeShopGlobalButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"

namespace Nimb::Game {

void UICostumeShopGlobalButtonPresenter::OnEnable() { _newDot->SetActive(_costumeShopRedDotFlagRepo->Any()); }

void UICostumeShopGlobalButtonPresenter::Describe(ComponentRecord<UICostumeShopGlobalButtonPresenter>& record) {
    record.Field<&UICostumeShopGlobalButtonPresenter::_newDot>();
    record.Inject(&UICostumeShopGlobalButtonPresenter::_costumeShopRedDotFlagRepo);
}

namespace {
const RegisterComponent<UICostumeShopGlobalButtonPresenter> registeredUICostumeShopGlobalButtonPresenter;
}

}
