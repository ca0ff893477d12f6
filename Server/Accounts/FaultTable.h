#pragma once

#include <chrono>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "Server/Fwd.h"

namespace Nimb::Server {

// Lost requests are carried out, but their answers never arrive.
enum class FaultKind { None, Refused, Lost, Garbled };

struct Fault {
    // The end of an rpc's or a page's path, such as "BuyItemFromStore" or "/v3/login".
    std::string Path;
    FaultKind Kind = FaultKind::None;
    // Of a lost answer: when the line breaks. Without it, the client waits until it gives up.
    std::chrono::milliseconds Delay{0};
    // Of a refused request: the rpc's or the page's status, and the error's name.
    int Status = 9;
    std::string Error;
    int Times = 1;
};

// What people have asked the server to do wrong, while it runs.
class FaultTable {
public:
    void Add(Fault fault);
    void Clear();
    // The oldest fault that is left for the path; one of kind none when there is none.
    Fault Take(std::string_view path);

private:
    std::mutex _mutex;
    std::vector<Fault> _faults;
};

}
