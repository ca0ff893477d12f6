#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "Model/Records/Friends/FriendRecords.h"

namespace Nimb::Game {

struct SocialLogScrollDataBase {
    // As the list has its templates.
    enum class DataType { Title, SeparateLine, Data };

    DataType Type;
    bool IsNew = false;
};

template <class Log>
struct SocialLogScrollData : SocialLogScrollDataBase {
    SocialLogScrollData(DataType type, bool isNew) : SocialLogScrollDataBase{type, isNew} {}
    SocialLogScrollData(Log log, bool isNew) : SocialLogScrollDataBase{DataType::Data, isNew}, LogRecord(log) {}

    // Empty for what stands between the logs.
    std::optional<Log> LogRecord;
};

// What is new stands above the rest, below a title and above a line.
template <class Log, class IsNew>
std::vector<SocialLogScrollData<Log>> ToScrollData(const Model::LogRecordRepo<Log>& logs, const IsNew& isNew) {
    using enum SocialLogScrollDataBase::DataType;
    std::vector<SocialLogScrollData<Log>> rows;
    bool isTitleAdded = false, isLineAdded = false;
    for (const Log& log : logs) {
        const bool isLogNew = isNew(log.CreatedTime);
        if (isLogNew && !std::exchange(isTitleAdded, true)) rows.emplace_back(Title, true);
        if (!isLogNew && isTitleAdded && !std::exchange(isLineAdded, true)) rows.emplace_back(SeparateLine, false);
        rows.emplace_back(log, isLogNew);
    }
    return rows;
}

}
