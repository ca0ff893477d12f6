/*
 * Ties each of the four building tables to its name through static objects, whose constructors run
 * without a call from elsewhere.
 */
#include "Data/Tables/Buildings/BuildingTables.h"

namespace Nimb::Data {

const RegisterTable<ShopBuildingTable> registeredShopBuildingTable("Shop_Building");
const RegisterTable<ResidenceBuildingTable> registeredResidenceBuildingTable("Residence_Building");
const RegisterTable<SpecialBuildingTable> registeredSpecialBuildingTable("Special_Building");
const RegisterTable<AttractionBuildingTable> registeredAttractionBuildingTable("Attraction_Building");

}
