#pragma once

#include "World/Pipos/PipoAssetBundle.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

// The Pipo that puts on each costume for its picture. It stands where no camera sees it.
class CostumeMannequin : public Object {
public:
    explicit CostumeMannequin(const PipoAssetBundle& assetBundle);
    PipoBaseSkeleton& Skeleton() { return *_skeleton; }

private:
    Handle<PipoBaseSkeleton> _skeleton;
};

}
