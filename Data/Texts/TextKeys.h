#pragma once

#include <string_view>

#include "Base/Types/PlayerKeys.h"
#include "Data/Texts/Fwd.h"

namespace Nimb::Data {

// The key of a text that code shows, rather than a row of a table. It needs no work at the start of the program.
class ClientTextKey {
public:
    constexpr ClientTextKey(std::string_view className, std::string_view name)
        : _group(className.substr(0, className.rfind("TextKeys"))), _name(name) {}

    operator TextKey() const;

private:
    std::string_view _group, _name;
};

// The key of a text that comes with the app as well, so that it can be shown before any data is downloaded.
class EmbeddedTextKey : public ClientTextKey {
public:
    using ClientTextKey::ClientTextKey;
};

}

// NIMB_TEXT_KEYS(ShareTextKeys, SaveComplete, SaveFailed); declares a class with one constant for each name:
// ShareTextKeys::SaveFailed is the key "$client.Share.SaveFailed".
#define NIMB_TEXT_KEYS(Class, ...) NIMB_TEXT_KEY_CLASS(ClientTextKey, Class, __VA_ARGS__)
#define NIMB_EMBEDDED_TEXT_KEYS(Class, ...) NIMB_TEXT_KEY_CLASS(EmbeddedTextKey, Class, __VA_ARGS__)

#define NIMB_TEXT_KEY_CLASS(Key, Class, ...)                              \
    struct Class {                                                        \
        NIMB_TEXT_KEY_REPEAT(NIMB_TEXT_KEY_EACH(Key, Class, __VA_ARGS__)) \
    }
#define NIMB_TEXT_KEY_EACH(Key, Class, Name, ...) \
    static constexpr Key Name{#Class, #Name};     \
    __VA_OPT__(NIMB_TEXT_KEY_NEXT NIMB_TEXT_KEY_PARENTHESES(Key, Class, __VA_ARGS__))
// A macro can't call itself, but what it leaves behind is expanded anew by each of these, 155 times in all.
#define NIMB_TEXT_KEY_NEXT() NIMB_TEXT_KEY_EACH
#define NIMB_TEXT_KEY_PARENTHESES ()
#define NIMB_TEXT_KEY_REPEAT(...) \
    NIMB_TEXT_KEY_MORE(NIMB_TEXT_KEY_MORE(NIMB_TEXT_KEY_MORE(NIMB_TEXT_KEY_MORE(NIMB_TEXT_KEY_MORE(__VA_ARGS__)))))
#define NIMB_TEXT_KEY_MORE(...) \
    NIMB_TEXT_KEY_FEW(NIMB_TEXT_KEY_FEW(NIMB_TEXT_KEY_FEW(NIMB_TEXT_KEY_FEW(NIMB_TEXT_KEY_FEW(__VA_ARGS__)))))
#define NIMB_TEXT_KEY_FEW(...) \
    NIMB_TEXT_KEY_ONE(NIMB_TEXT_KEY_ONE(NIMB_TEXT_KEY_ONE(NIMB_TEXT_KEY_ONE(NIMB_TEXT_KEY_ONE(__VA_ARGS__)))))
#define NIMB_TEXT_KEY_ONE(...) __VA_ARGS__
