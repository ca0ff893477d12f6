/*
 * Writes a text to an element after checking its handle; the overloads for numbers and amounts end
 * here, so these checks cover them too.
 */
#include "Base/Interface/Texts.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Base {

namespace {
constexpr DebugLogger uIExtensionMethodsLogger{"UIExtensionMethods"};
}

void SetText(const Handle<UIText>& element, std::string_view text) {
    if (!element) return uIExtensionMethodsLogger.ShouldNotBeNull(typeid(UIText));
    element->Text = text;
}

void TrySetText(const Handle<UIText>& element, std::string_view text) {
    if (element) element->Text = text;
}

}
