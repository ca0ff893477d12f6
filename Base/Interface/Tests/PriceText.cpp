/*
 * Checks that a price in crystals reaches the text element as its amount with a comma.
 */
#include "Base/Interface/PriceText.h"

#include "Base/Interface/Tests/InterfaceTest.h"

namespace Nimb::Base {

TEST_F(InterfaceTest, PricesAreShownByTheirAmount) {
    const Handle<UIText> text = Add<UIText>("price", canvas);
    SetText(text, Price(ItemCurrencyType::Crystal, 1234));
    EXPECT_EQ("1,234", text->Text);
}

}
