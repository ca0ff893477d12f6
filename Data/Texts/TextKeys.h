#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Texts/Fwd.h"

namespace Nimb::Data {

// The key of a text that code shows, rather than a row of a table. It needs no work at the start of the program.
class ClientTextKey {
public:
    constexpr explicit ClientTextKey(const char* text) : _text(text) {}

    operator TextKey() const { return TextKey(_text); }
    constexpr const char* Text() const { return _text; }

private:
    const char* _text;
};

// The key of a text that comes with the app as well, so that it can be shown before any data is downloaded.
class EmbeddedTextKey : public ClientTextKey {
public:
    using ClientTextKey::ClientTextKey;
};

}

// NIMB_TEXT_KEYS(Share, SaveComplete, SaveFailed); declares the class ShareTextKeys with one constant for each name:
// ShareTextKeys::SaveFailed is the key "$client.Share.SaveFailed".
#define NIMB_TEXT_KEYS(Group, ...) NIMB_TEXT_KEY_CLASS(ClientTextKey, Group, __VA_ARGS__)
#define NIMB_EMBEDDED_TEXT_KEYS(Group, ...) NIMB_TEXT_KEY_CLASS(EmbeddedTextKey, Group, __VA_ARGS__)

#define NIMB_TEXT_KEY_CLASS(Key, Group, ...)                              \
    struct Group##TextKeys {                                              \
        NIMB_TEXT_KEY_REPEAT(NIMB_TEXT_KEY_EACH(Key, Group, __VA_ARGS__)) \
    }
#define NIMB_TEXT_KEY_EACH(Key, Group, Name, ...)           \
    static constexpr Key Name{"$client." #Group "." #Name}; \
    __VA_OPT__(NIMB_TEXT_KEY_NEXT NIMB_TEXT_KEY_PARENTHESES(Key, Group, __VA_ARGS__))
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
