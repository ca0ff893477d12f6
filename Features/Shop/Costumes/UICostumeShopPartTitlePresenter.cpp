#include "Features/Shop/Costumes/UICostumeShopPartTitlePresenter.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

void CostumeCategoryIconCatalog::Describe(Record<CostumeCategoryIconCatalog>& record) {
    record.Field<&CostumeCategoryIconCatalog::_icons>();
}

void UICostumeShopPartTitlePresenter::LoadContents(PipoFashionPartType part) {
    _iconImage->Sprite = _costumeCategoryIconCatalog->Get(part);
    UICostumePartTitlePresenter::LoadContents(part);
}

void UICostumeShopPartTitlePresenter::Describe(ComponentRecord<UICostumeShopPartTitlePresenter>& record) {
    record.Extends<UICostumePartTitlePresenter>();
    record.Field<&UICostumeShopPartTitlePresenter::_iconImage>();
    record.Field<&UICostumeShopPartTitlePresenter::_costumeCategoryIconCatalog>();
}

namespace {
const RegisterSettings<CostumeCategoryIconCatalog> registeredCostumeCategoryIconCatalog;
const RegisterComponent<UICostumeShopPartTitlePresenter> registeredUICostumeShopPartTitlePresenter;
}

}
