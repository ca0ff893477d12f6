/*
 * Supplies the names of the pin groups by probing single bits 0 to 30 as enum values.
 */
#include "Base/Records/PinGroupKey.h"

namespace Nimb::Engine {

template <>
std::span<const EnumEntry> EnumEntries<Base::PinGroupKey>() {
    static const std::vector<EnumEntry> entries = []<int... Bit>(std::integer_sequence<int, Bit...>) {
        std::vector<EnumEntry> found =
            ReadEnumNames(EnumSignature<Base::PinGroupKey, static_cast<Base::PinGroupKey>(1 << Bit)...>(), 0);
        // The names come back with bit numbers, so 3 becomes 8 for PipoTalk.
        for (EnumEntry& entry : found) entry.Value = std::int64_t{1} << entry.Value;
        return found;
    }(std::make_integer_sequence<int, 31>());
    return entries;
}

}
