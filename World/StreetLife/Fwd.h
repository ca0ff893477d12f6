/*
 * Declares the settings, systems, catalogs and vehicle types of street life by name, so headers
 * can use references and pointers to them without including the definitions.
 */
#pragma once

#include "World/Camera/Fwd.h"
#include "World/Catalogs/Fwd.h"
#include "World/Core/Fwd.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Data {

struct StreetObjectSettings;

}

namespace Nimb::Game {

class PipoControlWorldSettings;
class PipoSpawnSystem;
class PipoStreetDetailCatalog;
class PipoUpdateSystem;
class StreetPipoTextureCatalog;
class VehicleEntityFactory;
class VehicleRailFactory;
class VehicleSpawnService;
struct PlannedVehicle;
struct VehicleMaterials;
class VillagerFactory;

}
