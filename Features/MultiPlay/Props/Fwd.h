#pragma once

#include "Features/MultiPlay/Model/Fwd.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Network {
struct IMultiPlayApi;
}

// What play maps consist of besides their rules, for the editor and for rooms alike: the map's file, the looks and
// colliders of what stands in it, and its border.
namespace Nimb::Game {

class PlayMapInstanceColliderFactory;
class PlayMapRuntimeAsset;
class PlayPropTypeChecker;
class StockAppearanceFactory;
struct DownloadedPlayMap;

}
