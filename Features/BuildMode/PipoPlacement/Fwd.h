#pragma once

#include "Features/BuildMode/Editing/Fwd.h"

// The player puts his Pipos into one of his attractions, each on a mannequin and in a pose.
namespace Nimb::Game {

class BlockFocusService;
class PipoMannequinRecordSetProxy;
class PipoPlacementRepo;
class PipoPlacementSaver;
struct IExitAndVisitSegmentService;
struct IPipoMannequinFigures;
struct IPipoPlacementResultApplier;
struct IPipoPoseProvider;
struct PipoMannequinLocation;
struct PipoPlacementState;

}
