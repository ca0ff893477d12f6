#pragma once

#include "Network/Requests/Fwd.h"

// What the game asks about the world map, villages and buildings, and how it changes them.
namespace Nimb::Network {

class AttractionNameSet;
struct IAttractionApi;
struct IBlueprintApi;
struct IBuildingManagementApi;
struct ICellApi;
struct ICellRawApi;
struct ICellSimpleRepo;
struct IFillSpecialBlockApi;
struct IHomeApi;
struct IIslandAddressProvider;
struct IIslandMap;
struct ITownManagementApi;
struct IUserInteractionApi;
struct IVillageManagementApi;
struct IWorldQueryApi;

}
