/*
 * Collects the parts of the main scene in one map, which RegisterMainScenePart fills and the
 * MainSceneParts functions read. Services of all wanted parts should be installed before any
 * objects are built, and the caller keeps that order.
 */
#include "Framework/System/Scenes/MainSceneParts.h"

#include <map>

#include "Engine/Core/Errors.h"

namespace Nimb::Framework {

namespace {

struct MainScenePart {
    Install Services;
    BuildScene Objects;
};

// Made at the first call, since registrations in other source files may run before the globals of
// this one are ready. The map sorts by name, which gives the fixed order.
std::map<std::string, MainScenePart>& RegisteredParts() {
    static std::map<std::string, MainScenePart> parts;
    return parts;
}

const MainScenePart& FindPart(const std::string& name) {
    const auto part = RegisteredParts().find(name);
    if (part == RegisteredParts().end()) throw KeyNotFoundException("The main scene has no part " + name);
    return part->second;
}

}

RegisterMainScenePart::RegisterMainScenePart(std::string name, Install install, BuildScene build) {
    // Leaves an existing part untouched when the name is taken. For a part declared as a global,
    // nothing can catch the exception, so a duplicate name ends the program.
    const auto [part, isNew] = RegisteredParts().try_emplace(std::move(name), std::move(install), std::move(build));
    if (!isNew) throw ArgumentException("Two parts of the main scene are called " + part->first);
}

std::vector<std::string> MainSceneParts::Names() {
    std::vector<std::string> names;
    for (const auto& [name, part] : RegisteredParts()) names.push_back(name);
    return names;
}

void MainSceneParts::InstallAll(Container& container) {
    for (const auto& [name, part] : RegisteredParts()) {
        // Either function of a part may be null and is then skipped.
        if (part.Services) part.Services(container);
    }
}

void MainSceneParts::InstallPart(const std::string& name, Container& container) {
    if (const MainScenePart& part = FindPart(name); part.Services) part.Services(container);
}

void MainSceneParts::BuildPart(const std::string& name, Scene& scene) {
    if (const MainScenePart& part = FindPart(name); part.Objects) part.Objects(scene);
}

void MainSceneParts::BuildAll(Scene& scene) {
    for (const auto& [name, part] : RegisteredParts()) {
        if (part.Objects) part.Objects(scene);
    }
}

}
