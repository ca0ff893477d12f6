/*
 * Builds a screen template from a registered entry: an empty frame for its kind, then the
 * components, then the parts shared by the kind, and last the changes of an override file.
 * Override files are listed once by address and read from disk when a screen needs them. The file
 * also holds the component that close buttons use when nothing else is registered for them.
 */
#include "Engine/DefaultScreens/ScreenBuilder.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

#include "Engine/Assets/TemplateReader.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/DefaultScreens/FieldName.h"
#include "Engine/DefaultScreens/ScreenCloser.h"
#include "Engine/DefaultScreens/SectionFiller.h"
#include "Engine/Interface/Button.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<ScreenCloser> registeredScreenCloser;
const RegisterComponent<ScreenRoot> registeredScreenRoot;

// By their addresses.
using ScreenFiles = std::map<std::string, std::filesystem::path, std::less<>>;

ScreenFiles FilesIn(const std::filesystem::path& folder) {
    ScreenFiles files;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().extension() == ".json") files.emplace(file.path().stem().string(), file.path());
    }
    return files;
}

// Listed at first use. A program without a "Screens" folder gets an empty list, which means no
// overrides.
ScreenFiles& Files() {
    static ScreenFiles files = [] {
        try {
            return FilesIn(FindResource("Screens"));
        } catch (const FileNotFoundException&) {
            return ScreenFiles();
        }
    }();
    return files;
}

// The address must be in the list, or at() throws, so callers ask HasScreenFile first.
std::string ReadScreenFile(const std::string& address) {
    std::ostringstream text;
    text << std::ifstream(Files().at(address)).rdbuf();
    return text.str();
}

// True when the component has a closing button or click of its own, which makes the button of the
// frame needless to wire.
bool ClosesItself(const ComponentClass& root) {
    SectionMembers members(root);
    return std::ranges::any_of(members.All(), [](const SectionMember& member) {
        return IsClosing(member) && (member.Holds<Button>() || member.IsClick());
    });
}

// A part without an operation "Execute" is still added, but the click does not call it.
void AddClosing(Button& close, const ComponentClass& part) {
    Component& added = close.Owner().AddComponent(part);
    if (part.FindOperation("Execute")) close.OnClick.Stored.push_back({added, "Execute", {}});
}

bool IsForKind(const CommonPart& part, ScreenKind kind) {
    // Views are panels, too.
    return part.Kind == kind || (part.Kind == ScreenKind::Panel && kind == ScreenKind::View);
}

void AddCommonParts(const ScreenEntry& entry, const Section& section) {
    // Close is null for frames that have no such button.
    const bool needsClosing = section.Close && !ClosesItself(*entry.Root);
    std::vector<const ComponentClass*> closing;
    for (const CommonPart& part : CommonPart::All()) {
        if (!IsForKind(part, entry.Kind)) continue;
        if (part.Place == CommonPlace::Root) section.Object->AddComponent(*part.Class);
        if (part.Place == CommonPlace::CloseButton) closing.push_back(part.Class);
    }
    // The plain closer steps in just when nothing registered fits this kind. Parts for the root
    // were added above, whether or not the screen needs closing.
    if (closing.empty()) closing.push_back(&ComponentClass::Of<ScreenCloser>());
    if (!needsClosing) return;
    for (const ComponentClass* part : closing) AddClosing(*section.Close, *part);
}

}

void ScreenCloser::Execute() {
    // The search goes upwards, so the whole screen goes and not just the button. Outside a screen
    // nothing happens.
    if (const auto* root = GetComponentInParent<ScreenRoot>()) Destroy(&root->Owner());
}

void ScreenCloser::Describe(ComponentRecord<ScreenCloser>& record) { record.Operations<&ScreenCloser::Execute>(); }

BuiltScreen BuildScreen(const ScreenEntry& entry, const FindAsset& find) {
    const Section section = Sections::MakeScreen(entry.Kind, entry.Address);
    SceneObject& root = *section.Object;
    try {
        ScreenWork work{find, {}, {}};
        root.AddComponent<ScreenRoot>();
        for (const ComponentClass* extra : entry.Extra) root.AddComponent(*extra);
        // Extra components already stand on the root when the main component is added and filled.
        SectionFiller(work, root.AddComponent(*entry.Root), section).Fill();
        if (entry.Kind == ScreenKind::Cell) Sections::FitHeight(root.GetRectTransform());
        AddCommonParts(entry, section);
        // Comes last, so that the file can also change the filled fields and the common parts.
        if (HasScreenFile(entry.Address)) ChangeTemplate(root, ReadScreenFile(entry.Address), find);
        return {root, std::move(work.Faults)};
    } catch (...) {
        // A half-built root has no owner yet, so it is destroyed before the error goes on.
        DestroyImmediate(&root);
        throw;
    }
}

// When the folder cannot be read, this throws before the assignment and the former list stays.
void UseScreenFiles(const std::filesystem::path& folder) { Files() = FilesIn(folder); }

bool HasScreenFile(std::string_view address) { return Files().contains(address); }

SceneObject& ReadScreen(const std::string& address, const FindAsset& find) {
    return ReadTemplate(address, ReadScreenFile(address), find);
}

}
