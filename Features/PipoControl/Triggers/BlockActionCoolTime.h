#pragma once

#include <limits>

#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// How long a block rests before it can be set off again.
class BlockActionCoolTime {
public:
    bool IsExecutable() const;
    void Execute();
    bool TryExecute();
    static void Describe(Record<BlockActionCoolTime>& record);

private:
    // In seconds.
    float _coolTime = 0;
    double _prevExecuteTime = std::numeric_limits<float>::lowest();
};

}
