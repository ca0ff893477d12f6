#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/DefaultScreens/Fwd.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Engine {

enum class ScreenKind {
    // Fills the screen.
    Panel,
    // The same with the world in sight.
    View,
    // A box in the middle, over what was there.
    Popup,
    // A small box of the size of what it holds.
    Tooltip,
    Notice,
    // A tile among others.
    Cell,
    // Stands inside another screen.
    Part,
    // Objects of the world, without a canvas.
    World,
};

// The last word of an address tells it, such as "UIShopPanel" or "UIRewardPopup_Large".
ScreenKind KindOfAddress(std::string_view address);

struct ScreenEntry {
    std::string Address;
    ScreenKind Kind;
    const ComponentClass* Root;
    // Stand on the root object as well, such as installers.
    std::vector<const ComponentClass*> Extra;

    // Null when there is none.
    static const ScreenEntry* Find(std::string_view address);
    static const std::vector<ScreenEntry>& All();
    static void Register(ScreenEntry entry);
};

// Gives a component an address, under which the asset catalog has its screen. See ScreenNotes.h.
template <class Root, class... Extra>
struct RegisterScreen {
    explicit RegisterScreen(std::string address, std::optional<ScreenKind> kind = {}) {
        const ScreenKind known = kind.value_or(KindOfAddress(address));
        ScreenEntry::Register(
            {std::move(address), known, &ComponentClass::Of<Root>(), {&ComponentClass::Of<Extra>()...}});
    }
};

// Where the parts stand that every screen of a kind has.
enum class CommonPlace { Root, CloseButton };

struct CommonPart {
    ScreenKind Kind;
    CommonPlace Place;
    const ComponentClass* Class;

    static std::vector<CommonPart>& All();
};

// For what opens and closes screens. On the close button, an operation "Execute" is called by each click.
template <class Part>
struct RegisterCommonPart {
    RegisterCommonPart(ScreenKind kind, CommonPlace place) {
        CommonPart::All().push_back({kind, place, &ComponentClass::Of<Part>()});
    }
};

}
