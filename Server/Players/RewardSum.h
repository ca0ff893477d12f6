#pragma once

#include <map>
#include <string>
#include <vector>

#include "Base/Records/RewardItems.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Several rewards in one, as letters hold them.
class RewardSum {
public:
    void Add(const RewardItems& rewards);
    bool IsEmpty() const;
    std::string ToJson() const;

private:
    // Of one kind, such as 20, {"BlockPiece":100} or [[1003,2]].
    struct Part {
        std::int64_t Points = 0;
        std::map<std::string, std::int64_t> Currencies;
        std::map<int, int> Items;
        // They have no amounts.
        std::vector<std::string> Others;

        bool IsEmpty() const { return Points == 0 && Currencies.empty() && Items.empty() && Others.empty(); }
        void Add(JsonReader& reader);
        void Write(JsonWriter& writer) const;
    };

    std::map<std::string, Part> _parts;
};

}
