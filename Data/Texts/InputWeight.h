#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Data/Texts/Fwd.h"

namespace Nimb::Data {

// Texts are as long as they look: plain letters, digits and spaces count once, everything else twice.
namespace InputWeightCalculator {

int GetWeight(char16_t character);
int GetWeight(std::string_view text);
// What fits, when not all does. Characters that are made of several are never split.
std::optional<std::string> TryApplyCharacterLimit(std::string_view inputText, int characterLimit);

}

// How long a text has to be, and may be.
class InputWeightValidator {
public:
    static const InputWeightValidator AttractionValidator;
    static const InputWeightValidator NickNameValidator;
    static const InputWeightValidator ChatValidator;
    static const InputWeightValidator TextValidator;
    static const InputWeightValidator NumberValidator;
    static const InputWeightValidator PlayMapParameterNameValidator;
    static const InputWeightValidator PlayMapTextValidator;
    static constexpr InputWeightValidator Custom(int min, int max) { return {min, max, true}; }

    int MinWeight;
    int MaxWeight;
    bool UseWeightLimit;

    bool Check(std::string_view text) const { return Check(InputWeightCalculator::GetWeight(text)); }
    bool Check(int weight) const { return !UseWeightLimit || InternalCheck(weight); }

private:
    constexpr InputWeightValidator(int min, int max, bool useWeightLimit)
        : MinWeight(min), MaxWeight(max), UseWeightLimit(useWeightLimit) {}
    bool InternalCheck(int weight) const { return MinWeight <= weight && weight <= MaxWeight; }
};

inline constexpr InputWeightValidator InputWeightValidator::AttractionValidator = Custom(2, 28);
inline constexpr InputWeightValidator InputWeightValidator::NickNameValidator = Custom(2, 20);
inline constexpr InputWeightValidator InputWeightValidator::ChatValidator = Custom(1, 100);
inline constexpr InputWeightValidator InputWeightValidator::TextValidator = Custom(1, 400);
inline constexpr InputWeightValidator InputWeightValidator::NumberValidator = Custom(1, 6);
inline constexpr InputWeightValidator InputWeightValidator::PlayMapParameterNameValidator = Custom(1, 28);
inline constexpr InputWeightValidator InputWeightValidator::PlayMapTextValidator = Custom(1, 80);

}
