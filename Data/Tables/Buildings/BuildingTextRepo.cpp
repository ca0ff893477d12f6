/*
 * Gets a text in two steps, from the key to the building's row and from the text key in that row
 * to the text; FormatHome needs no building and fills in the user's name.
 */
#include "Data/Tables/Buildings/BuildingTextRepo.h"

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"

namespace Nimb::Data {

std::string BuildingTextRepo::FormatHome(std::string_view userName) const {
    return NimbFormatter::Format(_texts[CommonTextKeys::FormatHome], userName);
}

std::string BuildingTextRepo::Name(const BuildingKey& key) const { return _texts[_buildings[key].Name]; }

std::string BuildingTextRepo::Desc(const BuildingKey& key) const { return _texts[_buildings[key].Desc]; }

}
