#pragma once

#include <string>
#include <vector>

namespace Nimb::Server {

// The program of one play room, which ends with this object.
class RoomProgram {
public:
    // Whether it comes up turns out later, unless an IoException says so at once. The secret reaches it unseen by
    // others on the machine.
    RoomProgram(std::vector<std::string> arguments, const std::string& secret);
    ~RoomProgram();
    RoomProgram(const RoomProgram&) = delete;
    RoomProgram& operator=(const RoomProgram&) = delete;

    bool IsRunning();
    // On which players reach it. 0 before it has said so.
    int Port();

private:
    int _process = 0;
    int _output = -1;
    int _port = 0;
};

}
