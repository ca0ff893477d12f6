/*
 * Holds the global lists of registered screens and of the parts shared by screens of one kind, and
 * derives a kind from an address. Registration objects fill the lists; building and checking
 * screens reads them.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"

#include <algorithm>

#include "Engine/DefaultScreens/FieldName.h"

namespace Nimb::Engine {

namespace {

std::vector<ScreenEntry>& Entries() {
    static std::vector<ScreenEntry> entries;
    return entries;
}

void RegisterClass(const ComponentClass& known) {
    if (!ComponentClass::Find(*known.Type)) ComponentClass::Register(known);
}

}

ScreenKind KindOfAddress(std::string_view address) {
    // "UIRewardPopup_Large" is cut to "UIRewardPopup", which ends in "popup". View and World do
    // not come from an address, so they have to be given at registration.
    const std::vector<std::string> words = WordsOf(address.substr(0, address.find('_')));
    const std::string last = words.empty() ? "" : words.back();
    if (last == "panel") return ScreenKind::Panel;
    if (last == "popup") return ScreenKind::Popup;
    if (last == "tooltip") return ScreenKind::Tooltip;
    if (last == "toast" || last == "notice" || last == "noti") return ScreenKind::Notice;
    return last == "cell" ? ScreenKind::Cell : ScreenKind::Part;
}

// Of two entries with the same address, the first registered is found. The pointer holds until the
// next Register, which may move the entries.
const ScreenEntry* ScreenEntry::Find(std::string_view address) {
    const auto found = std::ranges::find(Entries(), address, &ScreenEntry::Address);
    return found == Entries().end() ? nullptr : &*found;
}

const std::vector<ScreenEntry>& ScreenEntry::All() { return Entries(); }

void ScreenEntry::Register(ScreenEntry entry) {
    // Override files name the classes.
    RegisterClass(*entry.Root);
    for (const ComponentClass* extra : entry.Extra) RegisterClass(*extra);
    Entries().push_back(std::move(entry));
}

std::vector<CommonPart>& CommonPart::All() {
    static std::vector<CommonPart> parts;
    return parts;
}

}
