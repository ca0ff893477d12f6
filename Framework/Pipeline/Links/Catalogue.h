/*
 * Maps the type of some settings to a function that makes the link for them. RegisterLink objects
 * fill the map as they are constructed, and Create looks up the dynamic type of the settings it is
 * given.
 */
#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>

#include "Engine/Core/Errors.h"
#include "Engine/Records/Kinds.h"
#include "Framework/Pipeline/Fwd.h"

namespace Nimb::Framework {

// Which link is made from which kind of settings. The links enter it by themselves.
template <class Def, class Link, class Services>
struct Catalogue {
    using Make = std::unique_ptr<Link> (*)(const Def& def, const Services& services);

    static std::unordered_map<std::type_index, Make>& All() {
        // Local to the function, so that it exists by the first registration, whichever source
        // file is initialised first.
        static std::unordered_map<std::type_index, Make> all;
        return all;
    }
    static std::unique_ptr<Link> Create(const Def* def, const Services& services) {
        if (!def) throw ArgumentNullException("The " + TypeName<Def>() + " is missing.");
        // Only the exact type matches: settings derived from a registered kind are not found.
        const auto found = All().find(typeid(*def));
        if (found != All().end()) return found->second(*def, services);
        throw ArgumentException("정의되지 않은 " + TypeName<Def>() + " 타입: " + TypeName(typeid(*def)));
    }
};

// Made is constructed from the settings and the services.
template <class Def, class Link, class Services, class OwnDef, class Made>
struct RegisterLink : RegisterKind<Def, OwnDef> {
    RegisterLink() {
        // Assignment means that a second registration for the same settings replaces the first.
        Catalogue<Def, Link, Services>::All()[typeid(OwnDef)] = [](const Def& def, const Services& services) {
            return std::unique_ptr<Link>(new Made(dynamic_cast<const OwnDef&>(def), services));
        };
    }
};

}
