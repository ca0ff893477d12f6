#pragma once

#include <span>
#include <string>
#include <string_view>

#include "Base/Types/Amounts.h"
#include "Data/Texts/Fwd.h"
#include "Engine/Injection/Fwd.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Data {

// What the records of the player and of a building give to texts.
struct INamedUser {
    virtual ~INamedUser() = default;
    virtual std::string GetName() const = 0;
};
struct ILeveledBuilding {
    virtual ~ILeveledBuilding() = default;
    virtual Level GetLevel() const = 0;
};

enum class TextFormatKey { UserData_Name, BuildingModel_Level, BuildingModel_NextLevel };

struct ITextFormatter {
    virtual ~ITextFormatter() = default;
    // The message of the failure when there is no such value.
    virtual std::string TryResolve(Container& container, TextFormatKey key) const = 0;
    // The placeholder {0} stands for the value of the first key, and so on.
    virtual std::string Format(Container& container, std::string_view format,
                               std::span<const TextFormatKey> keys) const = 0;
};

// Fills texts with values from the container of whoever shows them.
class TextFormatter : public ITextFormatter {
public:
    using Interfaces = Types<ITextFormatter>;

    std::string TryResolve(Container& container, TextFormatKey key) const override;
    std::string Format(Container& container, std::string_view format,
                       std::span<const TextFormatKey> keys) const override;
    // Throws an ArgumentOutOfRangeException for an unknown key, and what the container throws for a missing value.
    static std::string Resolve(Container& container, TextFormatKey key);
};

}
