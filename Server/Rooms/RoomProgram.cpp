/*
 * Runs the program of a play room as a child process and listens to its standard output through a
 * pipe. Port reads the port from that pipe, IsRunning notices when the child has ended, and the
 * destructor kills a child that still runs. A _process of 0 means that there is no child to wait
 * for or to kill.
 */
#include "Server/Rooms/RoomProgram.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <filesystem>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"

namespace Nimb::Server {

using namespace Engine;

namespace {

// The pointers lead into the strings, which must stay unchanged while they are used. The null ends
// the list, as posix_spawn demands.
std::vector<char*> Pointers(std::vector<std::string>& texts) {
    std::vector<char*> pointers;
    for (std::string& text : texts) pointers.push_back(text.data());
    pointers.push_back(nullptr);
    return pointers;
}

std::vector<std::string> Environment(const std::string& secret) {
    std::vector<std::string> variables{"LUMARET_ROOM_SECRET=" + secret};
    for (char** variable = environ; *variable; ++variable) variables.emplace_back(*variable);
    return variables;
}

}

RoomProgram::RoomProgram(std::vector<std::string> arguments, const std::string& secret) {
    // It lies beside the server.
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "Room";
    arguments.insert(arguments.begin(), program);
    std::vector<std::string> environment = Environment(secret);
    int ends[2] = {-1, -1};
    // Both ends close themselves when a program starts. Only the copy that adddup2 puts on
    // standard output stays open in the child.
    if (pipe2(ends, O_CLOEXEC) != 0) throw IoException("There is no pipe left for a play room.");
    _output = ends[0];
    // Without this, Port would hold up its caller until the room writes something.
    fcntl(_output, F_SETFL, O_NONBLOCK);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, ends[1], STDOUT_FILENO);
    const int error = posix_spawn(&_process, program.c_str(), &files, nullptr, Pointers(arguments).data(),
                                  Pointers(environment).data());
    if (error != 0) {
        // After a failure the process number is unspecified, and the destructor must not kill by
        // it.
        _process = 0;
        Log::Error("A play room does not start: " + program);
    }
    posix_spawn_file_actions_destroy(&files);
    close(ends[1]);
}

RoomProgram::~RoomProgram() {
    if (IsRunning()) {
        kill(_process, SIGKILL);
        waitpid(_process, nullptr, 0);
    }
    if (_output >= 0) close(_output);
}

bool RoomProgram::IsRunning() {
    // waitpid gives 0 while the child runs. Once the child is collected, the system may give its
    // number to another process, so it is forgotten here.
    if (_process != 0 && waitpid(_process, nullptr, WNOHANG) != 0) _process = 0;
    return _process != 0;
}

int RoomProgram::Port() {
    char text[16] = {};
    // The last byte stays zero and ends the text: "7001" with a line break gives 7001. While there
    // is nothing to read, the port stays 0.
    if (_port == 0 && read(_output, text, sizeof text - 1) > 0) _port = std::atoi(text);
    return _port;
}

}
