#pragma once

#include "Data/Patches/Fwd.h"

namespace Nimb::Data {

// After a restart of the game, the worker of the last syncer may still write into the folders that the next one uses.
class SyncsUnderWay {
public:
    SyncsUnderWay() { ++count; }
    ~SyncsUnderWay() { --count; }
    SyncsUnderWay(const SyncsUnderWay&) = delete;
    SyncsUnderWay& operator=(const SyncsUnderWay&) = delete;

    static bool Any() { return count > 0; }

private:
    static inline int count = 0;
};

}
