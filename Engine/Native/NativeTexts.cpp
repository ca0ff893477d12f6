/*
 * Holds the texts that the game hands over as JSON through a native class, and looks them up by
 * name.
 */
#include "Engine/Native/NativeTexts.h"

#include <map>

#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

std::map<std::string, std::string>& NativeTexts() {
    static std::map<std::string, std::string> texts;
    return texts;
}

class Localization : public NativeObject {
public:
    Localization() { Method("Load", &Localization::Load); }

private:
    // Replaces the whole map, so nothing of an earlier load remains.
    void Load(const std::string& texts) { NativeTexts() = Json::Read<std::map<std::string, std::string>>(texts); }
};

const RegisterNativeClass<Localization> registeredLocalization("com.quintarel.plugin.localization.Localization");

}

std::string NativeText(const std::string& name, const std::string& english) {
    // The name "ok" is sought as "$corvishsdk.ok". Without an entry the caller's English text is
    // used.
    const auto found = NativeTexts().find("$corvishsdk." + name);
    return found == NativeTexts().end() ? english : found->second;
}

}
