#pragma once

#include "Base/Interface/Texts.h"
#include "Base/Records/Price.h"

namespace Nimb::Base {

// "1,234", whatever it is to be paid in.
inline void SetText(const Handle<UIText>& element, const Price& price) {
    SetText(element, ToStringInCommaStyle(price.Amount));
}

}
