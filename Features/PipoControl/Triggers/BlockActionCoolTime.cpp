/*
 * Compares the time since the last use with a set rest.
 */
#include "Features/PipoControl/Triggers/BlockActionCoolTime.h"

#include "Engine/Records/Record.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

// With a cool time of 3 and a use at 10, 12.9 gives false and 13 gives true.
bool BlockActionCoolTime::IsExecutable() const { return _coolTime <= Time::Now() - _prevExecuteTime; }
void BlockActionCoolTime::Execute() { _prevExecuteTime = Time::Now(); }

bool BlockActionCoolTime::TryExecute() {
    if (!IsExecutable()) return false;
    Execute();
    return true;
}

void BlockActionCoolTime::Describe(Record<BlockActionCoolTime>& record) {
    record.Fields<&BlockActionCoolTime::_coolTime>();
}

}
