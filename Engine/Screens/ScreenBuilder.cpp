/*
 * Builds a screen's objects from its entry and keeps a registry of JSON files by address that
 * change or replace such screens. BuildScreen makes the section, adds the root components, lets
 * SectionFiller fill them and then adds the common parts. ReadScreen makes the screen from its
 * file instead. The program's own files enter the registry at the first HasScreenFile, so that
 * call has to come before ReadScreen can find them.
 */
#include "Engine/Screens/ScreenBuilder.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

#include "Engine/Assets/TemplateReader.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Interface/Button.h"
#include "Engine/Screens/FieldName.h"
#include "Engine/Screens/ScreenCloser.h"
#include "Engine/Screens/SectionFiller.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<ScreenCloser> registeredCloser;
const RegisterComponent<ScreenRoot> registeredRoot;

// By their addresses.
std::map<std::string, std::filesystem::path, std::less<>>& Files() {
    static std::map<std::string, std::filesystem::path, std::less<>> files;
    return files;
}

// Those that come with the program are found before the first screen is made.
void FindFiles() {
    // The static runs the search once, at the first call. Without a Screens folder beside Themes
    // nothing is registered.
    static const bool areFound = [] {
        RunLogged([] {
            const std::filesystem::path folder = FindResource("Themes").parent_path() / "Screens";
            if (std::filesystem::exists(folder)) UseScreenFiles(folder);
        });
        return true;
    }();
    static_cast<void>(areFound);
}

std::string ReadScreenFile(const std::string& address) {
    std::ostringstream text;
    // An address that is not registered makes at throw.
    text << std::ifstream(Files().at(address)).rdbuf();
    return text.str();
}

// Being marked as closing is not enough: the member must also hold a button or be a click.
bool ClosesItself(const ComponentClass& root) {
    SectionMembers members(root);
    return std::ranges::any_of(members.All(), [](const SectionMember& member) {
        return IsClosing(member) && (member.Holds<Button>() || member.IsClick());
    });
}

void AddClosing(Button& close, const ComponentClass& part) {
    Component& added = close.Owner().AddComponent(part);
    // A part without an Execute operation still sits on the button, but the click does not call
    // it.
    if (part.FindOperation("Execute")) close.OnClick.Stored.push_back({added, "Execute", {}});
}

void AddCommonParts(const ScreenEntry& entry, const Section& section) {
    const bool needsClosing = section.Close && !ClosesItself(*entry.Root);
    std::vector<const ComponentClass*> closing;
    for (const CommonPart& part : CommonPart::All()) {
        if (part.Kind != entry.Kind) continue;
        if (part.Place == CommonPlace::Root) section.Object->AddComponent(*part.Class);
        if (part.Place == CommonPlace::CloseButton) closing.push_back(part.Class);
    }
    if (closing.empty()) closing.push_back(&ComponentClass::Of<ScreenCloser>());
    // Returns only here, since root parts are due even on a screen that closes itself.
    if (!needsClosing) return;
    for (const ComponentClass* part : closing) AddClosing(*section.Close, *part);
}

}

void ScreenCloser::Execute() {
    // Looks upwards for the ScreenRoot that BuildScreen puts on the top object; without one
    // nothing happens.
    if (const auto* root = GetComponentInParent<ScreenRoot>()) Destroy(&root->Owner());
}

void ScreenCloser::Describe(ComponentRecord<ScreenCloser>& record) {
    record.Operation("Execute", &ScreenCloser::Execute);
}

BuiltScreen BuildScreen(const ScreenEntry& entry, const FindAsset& find) {
    const Section section = Sections::MakeScreen(entry.Kind, entry.Address);
    SceneObject& root = *section.Object;
    try {
        ScreenWork work{find, {}, {}};
        root.AddComponent<ScreenRoot>();
        for (const ComponentClass* extra : entry.Extra) root.AddComponent(*extra);
        SectionFiller(work, root.AddComponent(*entry.Root), section).Fill();
        AddCommonParts(entry, section);
        // The file comes last because it changes the tree built so far, common parts included.
        if (HasScreenFile(entry.Address)) ChangeTemplate(root, ReadScreenFile(entry.Address), find);
        return {root, std::move(work.Faults)};
    } catch (...) {
        // A half-built screen must not stay behind; the caller still gets the error.
        DestroyImmediate(&root);
        throw;
    }
}

void UseScreenFiles(const std::filesystem::path& folder) {
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        // Shop.json gets the address Shop, and a later file of the same stem replaces the earlier
        // one.
        if (file.path().extension() == ".json") Files().insert_or_assign(file.path().stem().string(), file.path());
    }
}

bool HasScreenFile(std::string_view address) {
    FindFiles();
    return Files().contains(address);
}

SceneObject& ReadScreen(const std::string& address, const FindAsset& find) {
    return ReadTemplate(address, ReadScreenFile(address), find);
}

}
