/*
 * Writes the count of presents against the price and tells the text whether it is enough.
 */
#include "Features/CityTour/Finds/PickUp/UICityTourPickupButton.h"

#include <fmt/format.h>

#include "Framework/Widgets/Elements/UIElementEnoughText.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourPickupButton> registeredUICityTourPickupButton;
}

void UICityTourPickupButton::LoadContents(int hasPickupItemAmount, int needPickupItemAmount) {
    // Having exactly the price is enough: 5 of 5 gives "5/5" and true, 3 of 5 gives "3/5" and
    // false.
    _hasPickupItemCountText->Set(fmt::format("{}/{}", hasPickupItemAmount, needPickupItemAmount),
                                 hasPickupItemAmount >= needPickupItemAmount);
}

void UICityTourPickupButton::Describe(ComponentRecord<UICityTourPickupButton>& record) {
    record.Fields<&UICityTourPickupButton::_hasPickupItemCountText>();
}

}
