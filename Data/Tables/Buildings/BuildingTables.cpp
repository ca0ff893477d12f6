#include "Data/Tables/Buildings/BuildingTables.h"

namespace Nimb::Data {

const RegisterTable<ShopBuildingTable> registeredShopBuildingTable(51, "Shop_Building");
const RegisterTable<ResidenceBuildingTable> registeredResidenceBuildingTable(53, "Residence_Building");
const RegisterTable<SpecialBuildingTable> registeredSpecialBuildingTable(55, "Special_Building");
const RegisterTable<AttractionBuildingTable> registeredAttractionBuildingTable(57, "Attraction_Building");

}
