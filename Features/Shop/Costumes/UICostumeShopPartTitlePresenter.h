#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Widgets/Costumes/CostumeRows.h"

namespace Nimb::Game {

// A picture for each part of the body that wears something.
class CostumeCategoryIconCatalog : public Asset {
public:
    // Throws a KeyNotFoundException.
    Sprite& Get(PipoFashionPartType part) const { return *_icons.At(part); }
    static void Describe(Record<CostumeCategoryIconCatalog>& record);

private:
    Dictionary<PipoFashionPartType, Handle<Sprite>> _icons;
};

// Stands above the clothes for one of them.
class UICostumeShopPartTitlePresenter : public Framework::UICostumePartTitlePresenter {
public:
    void LoadContents(PipoFashionPartType part) override;
    static void Describe(ComponentRecord<UICostumeShopPartTitlePresenter>& record);

private:
    Handle<UIImage> _iconImage;
    Handle<CostumeCategoryIconCatalog> _costumeCategoryIconCatalog;
};

}
