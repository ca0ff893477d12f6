#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace Nimb::Engine {

class Object;

enum class LogKind { Info, Warning, Error, Exception };

struct LogLine {
    LogKind Kind;
    std::string Text;
    // Where an error came from, when that is known.
    std::string StackTrace;
    // What it is about. May be null, and may be gone once the line was heard.
    const Object* Context = nullptr;
};

// May be called from any thread, also while an error is handled: a line that cannot be written or heard is lost.
namespace Log {

void Info(std::string_view text, const Object* context = nullptr);
void Warning(std::string_view text, const Object* context = nullptr);
void Error(std::string_view text, const Object* context = nullptr);
void Exception(const std::exception_ptr& error, const Object* context = nullptr);

// Hears every line, on the thread that wrote it, until it goes. What it writes itself while it hears, it does not hear.
class Listener {
public:
    explicit Listener(std::function<void(const LogLine&)> hear);
    ~Listener();
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;

private:
    int _id;
};

}

// For destructors, callbacks and hooks, where a failure must not stop what follows.
void RunLogged(const std::function<void()>& action, const Object* context = nullptr);

}
