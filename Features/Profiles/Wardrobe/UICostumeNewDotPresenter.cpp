/*
 * Turns a badge on while one of the new costume items belongs to the category set for it, or while
 * there is any new item if no category is used. It follows the shared flag and looks through the
 * flag's items at each notice.
 */
#include "Features/Profiles/Wardrobe/UICostumeNewDotPresenter.h"

#include <algorithm>

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Wardrobe/NewCostumeItemRedDotFlag.h"

namespace Nimb::Game {

void UICostumeNewDotPresenter::OnStart() {
    _changes = _newCostumeItemRedDotFlag->OnChange.Subscribe([this](bool isAnyNew) { Show(isAnyNew); });
    // Sets the badge for the present value, without waiting for the first change.
    Show(_newCostumeItemRedDotFlag->Value());
}

void UICostumeNewDotPresenter::Show(bool isAnyNew) {
    // With isAnyNew false the items are not searched.
    _badge->SetActive(isAnyNew && std::ranges::any_of(_newCostumeItemRedDotFlag->Items(),
                                                      [this](CostumeItemKey key) { return IsShown(key); }));
}

bool UICostumeNewDotPresenter::IsShown(CostumeItemKey key) const {
    const auto slot = PipoFashionPartTypeExtension::ToSlot((*_costumeItemTable)[key].Type);
    return !_useCategory || CostumeCategoryTypeExtension::IsIncluded(_categoryType, slot);
}

void UICostumeNewDotPresenter::Describe(ComponentRecord<UICostumeNewDotPresenter>& record) {
    using Self = UICostumeNewDotPresenter;
    record.Fields<&Self::_badge, &Self::_useCategory, &Self::_categoryType>();
    record.Injects<&Self::_newCostumeItemRedDotFlag, &Self::_costumeItemTable>();
}

namespace {
const RegisterComponent<UICostumeNewDotPresenter> registeredUICostumeNewDotPresenter;
}

}
