#pragma once

#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Features/MapEditor/Rules/Fwd.h"

// The mode in which players make games out of their village. Each thing that stands in a scene exists twice: as a
// record of the map, and as an object in the world. PlayMapInstanceCollection keeps the two in step.
namespace Nimb::Game {

class PlayMapAutoSaveService;
class PlayMapBorder;
class PlayMapEditModePivotContainer;
class PlayMapEditorAsset;
class PlayMapEditorRootProvider;
class PlayMapEditorStarter;
class PlayMapInstanceCollection;
class PlayMapInstanceEdited;
class PlayMapSaveState;
class PlayMapSaver;
class PlayStockAreaMeshRepo;
class UIStockPreview;
struct IInstanceEditHandler;

}
