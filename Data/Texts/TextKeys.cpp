/*
 * Joins prefix, group and name into one key, reserving the whole length first so that appending
 * never reallocates.
 */
#include "Data/Texts/TextKeys.h"

namespace Nimb::Data {

ClientTextKey::operator TextKey() const {
    constexpr std::string_view start = "$client.";
    std::string text;
    text.reserve(start.size() + _group.size() + 1 + _name.size());
    text.append(start).append(_group).append(1, '.').append(_name);
    return TextKey(std::move(text));
}

}
