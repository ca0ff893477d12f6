/*
 * Turns building keys into names and descriptions with the help of a text repository and the
 * building tables.
 */
#pragma once

#include <string>
#include <string_view>

#include "Base/Types/BuildingKeys.h"
#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"

namespace Nimb::Data {

class BuildingTable;

// What buildings are called, in the player's language.
class BuildingTextRepo {
public:
    BuildingTextRepo(const TextRepo& texts, const BuildingTable& buildings) : _texts(texts), _buildings(buildings) {}

    std::string FormatHome(std::string_view userName) const;
    std::string Name(const BuildingKey& key) const;
    std::string Desc(const BuildingKey& key) const;

private:
    // Both are held by reference, so they must outlive this object, which cannot be assigned to
    // either.
    const TextRepo& _texts;
    const BuildingTable& _buildings;
};

}
