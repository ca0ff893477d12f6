/*
 * Puts an icon beside the title of a body part: the icon is looked up by part in a catalog asset,
 * and the base class fills in the rest.
 */
#include "Features/Shop/Costumes/UICostumeShopPartTitlePresenter.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

void CostumeCategoryIconCatalog::Describe(Record<CostumeCategoryIconCatalog>& record) {
    record.Fields<&CostumeCategoryIconCatalog::_icons>();
}

void UICostumeShopPartTitlePresenter::LoadContents(PipoFashionPartType part) {
    // The catalog needs an entry for each part that gets a title: Get throws for a missing one,
    // and then the base class loads nothing either.
    _iconImage->Sprite = _costumeCategoryIconCatalog->Get(part);
    UICostumePartTitlePresenter::LoadContents(part);
}

void UICostumeShopPartTitlePresenter::Describe(ComponentRecord<UICostumeShopPartTitlePresenter>& record) {
    using Self = UICostumeShopPartTitlePresenter;
    record.Extends<UICostumePartTitlePresenter>();
    record.Fields<&Self::_iconImage, &Self::_costumeCategoryIconCatalog>();
}

namespace {
const RegisterSettings<CostumeCategoryIconCatalog> registeredCostumeCategoryIconCatalog;
const RegisterComponent<UICostumeShopPartTitlePresenter> registeredUICostumeShopPartTitlePresenter;
}

}
