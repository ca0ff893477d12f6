/*
 * Keeps two registries by name, one of install functions and one of component classes.
 * Registration objects fill them, and each walk then applies the first to its container and the
 * second to its character.
 */
#include "Features/PipoControl/Mode/PipoControlParts.h"

#include <map>

#include "Engine/Core/Errors.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {

// A static inside a function is built on first use, so registrations in other source files work in
// whatever order their globals are initialized.
std::map<std::string, RegisterPipoControlPart::Install>& RegisteredParts() {
    static std::map<std::string, RegisterPipoControlPart::Install> parts;
    return parts;
}

std::map<std::string, const ComponentClass*>& RegisteredCharacterParts() {
    static std::map<std::string, const ComponentClass*> parts;
    return parts;
}

}

RegisterPipoControlPart::RegisterPipoControlPart(std::string name, Install install) {
    const auto [part, isNew] = RegisteredParts().emplace(std::move(name), install);
    // Reads the name from the map, as the argument may have been moved from.
    if (!isNew) throw ArgumentException("Two parts of a walk are called " + part->first);
}

void PipoControlParts::InstallAll(Container& container) {
    for (const auto& [name, install] : RegisteredParts()) install(container);
}

void PipoControlParts::RegisterForCharacter(const ComponentClass& part) {
    RegisteredCharacterParts().emplace(part.Name, &part);
}

void PipoControlParts::AddAll(SceneObject& character, Container& container) {
    for (const auto& [name, part] : RegisteredCharacterParts()) part->Inject(character.AddComponent(*part), container);
}

}
