#include "Data/Tables/Buildings/BuildingTables.h"

namespace Nimb::Data {

const RegisterTable<ShopBuildingTable> registeredShops(51, "Shop_Building");
const RegisterTable<ResidenceBuildingTable> registeredResidences(53, "Residence_Building");
const RegisterTable<SpecialBuildingTable> registeredSpecial(55, "Special_Building");
const RegisterTable<AttractionBuildingTable> registeredAttractions(57, "Attraction_Building");

}
