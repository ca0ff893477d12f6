#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>

#include "Server/Fwd.h"

namespace Nimb::Server {

// What games report of themselves, one event a line, in a file for people to read. Each start of the server begins a
// new one. Any thread may use it.
class EventLog {
public:
    explicit EventLog(std::filesystem::path file);

    // Throws a FormatException for a packet that is not whole.
    void Add(std::string packet, const std::string& nonce);
    // How often each event came.
    std::map<std::string, int> Counts() const;

private:
    const std::filesystem::path _file;
    mutable std::mutex _mutex;
    std::map<std::string, int> _counts;
};

}
