#pragma once

#include "Data/Tables/Interface/FunnelLogTable.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Game {

// Tells how far players come on a way that many take.
namespace FunnelLogger {

void Log(const FunnelLogInfo& step, const std::string& contents = {});

}

// The way from the start of the program into the game.
namespace TitleFunnel {

enum class Step { LoginCorvish = 1, DownloadCdn, LoginGameServer };

void LogBegin(Step step);
void LogEnd(Step step);

}

// The steps of the table.
class FunnelLoggingService : public Object {
public:
    explicit FunnelLoggingService(const FunnelLogTable& steps) : _steps(steps) {}
    // A key that the table lacks is told as an error row.
    void Log(const FunnelLogKey& key, const std::string& contents = {}) const {
        FunnelLogger::Log(_steps[key], contents);
    }

private:
    const FunnelLogTable& _steps;
};

}
