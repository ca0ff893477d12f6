/*
 * Replaces numbered placeholders with values from a container. Format asks TryResolve for each
 * key, and that calls Resolve and turns an Exception into its message, so a failure appears in the
 * text instead of stopping it.
 */
#include "Data/Texts/TextFormatter.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger textFormatterLogger("TextFormatter");

}

std::string TextFormatter::TryResolve(Container& container, TextFormatKey key) const {
    try {
        return Resolve(container, key);
    } catch (const ArgumentOutOfRangeException& exception) {
        // An unknown key is not logged. This handler has to stand before the one for Exception,
        // which would catch it too.
        return exception.Message();
    } catch (const Exception& exception) {
        textFormatterLogger.Exception(std::current_exception());
        return exception.Message();
    }
}

std::string TextFormatter::Format(Container& container, std::string_view format,
                                  std::span<const TextFormatKey> keys) const {
    std::string text(format);
    for (std::size_t i = 0; i < keys.size(); ++i) {
        // Two keys fill {0} and {1}; a {2} in the format then stays as written.
        text = Replace(text, "{" + std::to_string(i) + "}", TryResolve(container, keys[i]));
    }
    return text;
}

std::string TextFormatter::Resolve(Container& container, TextFormatKey key) {
    switch (key) {
        case TextFormatKey::UserData_Name: return container.Resolve<INamedUser>().GetName();
        case TextFormatKey::BuildingModel_Level: return container.Resolve<ILeveledBuilding>().GetLevel().ToString();
        case TextFormatKey::BuildingModel_NextLevel:
            return container.Resolve<ILeveledBuilding>().GetLevel().Next().ToString();
    }
    throw ArgumentOutOfRangeException("\"Undefined Key: " + EnumName(key) + "\"");
}

}
