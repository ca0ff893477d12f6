#pragma once

#include "Engine/Interface/ScrollRect.h"

namespace Nimb::Engine::Controls {

// What scroll, list and grid views are made with from now on: ScrollRect, or a class of its kind.
void SetScrollClass(const ComponentClass& scrollClass);

// For modules that know more of scrolling. Stands in the class's source file.
template <std::derived_from<ScrollRect> T>
struct RegisterScrollClass {
    RegisterScrollClass() { SetScrollClass(ComponentClass::Of<T>()); }
};

}
