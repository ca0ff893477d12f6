/*
 * Connects the asset catalog with the screen builder and checks registered screens by opening
 * them. The locator answers for screen addresses at once, but a screen is built when its location
 * is loaded. The check builds each chosen screen, runs it for a few frames under a canvas of its
 * own and collects both the faults of the builder and the exceptions logged meanwhile.
 */
#include "Engine/DefaultScreens/ScreenCatalog.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Engine {

namespace {

// A registered entry comes before a file, since BuildScreen applies the file of that address
// itself. An address with neither gives an empty rectangle and an error in the log.
SceneObject& Build(const std::string& address, const FindAsset& find) {
    if (const ScreenEntry* entry = ScreenEntry::Find(address)) {
        BuiltScreen built = BuildScreen(*entry, find);
        for (const std::string& fault : built.Faults) Log::Warning(address + ": " + fault);
        return built.Root;
    }
    if (HasScreenFile(address)) return ReadScreen(address, find);
    Log::Error(fmt::format("There is no screen {}.", address));
    return Templates::Create(address, {&ComponentClass::Of<RectTransform>()});
}

class ScreenLocator : public IAssetLocator {
public:
    explicit ScreenLocator(const AssetCatalog& catalog) : _catalog(catalog) {}

    AssetLocations Locate(std::string_view key, const std::type_info* type) const override {
        if (type && *type != typeid(SceneObject)) return {};
        if (!ScreenEntry::Find(key) && !HasScreenFile(key) && !IsLost(key, type)) return {};
        // Keeps its own copy of the key, because the view may be gone when the asset is loaded.
        const auto make = [address = std::string(key)](const FindAsset& find) {
            return LoadedAsset(&Build(address, find), [](EngineObject* object) { DestroyImmediate(object); });
        };
        return {std::make_shared<AssetLocation>(
            AssetLocation{.Address = std::string(key), .Kind = AssetKind::Find(typeid(SceneObject)), .Make = make})};
    }

private:
    // Skips itself, as asking its own Locate again would not end. Without a type it claims
    // nothing, so a lookup by address alone does not find a lost screen.
    bool IsLost(std::string_view key, const std::type_info* type) const {
        const auto knows = [&](const auto& other) { return other.get() != this && !other->Locate(key, type).empty(); };
        return type && key.starts_with("UI") && std::ranges::none_of(_catalog.Locators(), knows);
    }

    const AssetCatalog& _catalog;
};

// What the hooks of a component throw is only logged.
class FaultListener {
public:
    std::vector<std::string> Faults;

private:
    // Declared after Faults, so it is destroyed first and does not write into a list that is gone.
    Log::Listener _listener{[this](const LogLine& line) {
        if (line.Kind == LogKind::Exception) Faults.push_back(line.Text);
    }};
};

void Open(const ScreenEntry& entry, Canvas& canvas, Container& container, std::vector<std::string>& faults) {
    const FindAsset find = [](std::string_view key, const WantedObject& wanted) {
        return AssetCatalog::Instance().Load(key, wanted.Type);
    };
    BuiltScreen built = BuildScreen(entry, find);
    faults.insert(faults.end(), built.Faults.begin(), built.Faults.end());
    Handle<SceneObject> opened;
    RunLogged([&] { opened = Templates::Instantiate(built.Root, &canvas.GetTransform(), container); });
    // Three frames of 0.02 seconds give the hooks that run after opening a chance to fail.
    for (int frame = 0; frame < 3; ++frame) FrameLoop::Run(0.02f);
    // Empty when Instantiate threw, because the assignment was not reached. The template is
    // destroyed in either case.
    if (opened) DestroyImmediate(opened.Get());
    DestroyImmediate(&built.Root);
}

}

void AddScreens(AssetCatalog& catalog) {
    const auto isThere = [](const auto& locator) {
        return dynamic_cast<const ScreenLocator*>(locator.get()) != nullptr;
    };
    // Two of these locators would ask each other about a lost address without end.
    if (std::ranges::any_of(catalog.Locators(), isThere)) return;
    catalog.AddLocator(std::make_shared<ScreenLocator>(catalog));
}

std::vector<std::string> FindScreenFaults(Container& container) {
    std::vector<std::string> addresses;
    for (const ScreenEntry& entry : ScreenEntry::All()) addresses.push_back(entry.Address);
    return FindScreenFaults(container, addresses);
}

std::vector<std::string> FindScreenFaults(Container& container, const std::vector<std::string>& addresses) {
    std::vector<std::string> all;
    Canvas& canvas = SceneObject::Create<Canvas>("Check");
    for (const ScreenEntry& entry : ScreenEntry::All()) {
        // Goes through the registered entries, so an address that only has an override file is
        // passed over.
        if (std::ranges::find(addresses, entry.Address) == addresses.end()) continue;
        FaultListener listener;
        // Find gives the first entry of an address. If two share "UIShopPanel", the second differs
        // from it and is reported, and is then opened like the others.
        if (ScreenEntry::Find(entry.Address) != &entry) listener.Faults.push_back("is the address of two screens");
        RunLogged([&] { Open(entry, canvas, container, listener.Faults); });
        for (const std::string& fault : listener.Faults) all.push_back(entry.Address + ": " + fault);
    }
    DestroyImmediate(&canvas.Owner());
    return all;
}

}
