/*
 * Writes log lines to standard error and then passes them to the listeners, on the calling thread.
 * Info, Warning, Error and Exception all end in Write, which prints before it tells anyone, so a
 * failing listener cannot hold the line back. Listeners register in one map behind a mutex, and a
 * list of ids per thread keeps them from hearing themselves.
 */
#include "Engine/Core/Log.h"

#include <fmt/chrono.h>
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <map>
#include <memory>
#include <mutex>
#include <vector>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/StackTrace.h"

namespace Nimb::Engine {

namespace {

using Hear = std::function<void(const LogLine&)>;

// Who reads the log, or a server at the other end of a connection, may go away. Writing to them then fails, instead of
// ending the program.
[[maybe_unused]] const auto handlerOfClosedPipes = std::signal(SIGPIPE, SIG_IGN);

struct Listeners {
    std::mutex mutex;
    // Shared, so that a copy of the map keeps a function alive during its call even when its
    // listener is erased meanwhile.
    std::map<int, std::shared_ptr<Hear>> all;
    int nextId = 0;

    // A listener may log or go away while it is called, so they are called without the lock.
    std::map<int, std::shared_ptr<Hear>> Copy() {
        std::lock_guard lock(mutex);
        return all;
    }
    static Listeners& Instance() {
        // Never deleted, so static objects can still log or remove their listeners while the
        // program ends.
        static auto& listeners = *new Listeners;
        return listeners;
    }
};

// The marks are equally wide, so the texts line up. Exceptions fall to the default and print as
// errors.
const char* Mark(LogKind kind) {
    switch (kind) {
        case LogKind::Info: return "     ";
        case LogKind::Warning: return "WARN ";
        default: return "ERROR";
    }
}

std::string ContextText(const Object* context) {
    // Describing the object may itself throw. The description of that error then takes its place,
    // and the line is still printed.
    try {
        return context ? " (" + context->ToString() + ")" : "";
    } catch (...) {
        return " (" + DescribeError(std::current_exception()) + ")";
    }
}

void Print(const LogLine& line) {
    const auto now = std::chrono::time_point_cast<std::chrono::milliseconds>(std::chrono::system_clock::now());
    const auto milliseconds = now.time_since_epoch().count() % 1000;
    const std::string text = fmt::format("{:%H:%M:%S}.{:03} {} {}{}\n", now, milliseconds, Mark(line.Kind), line.Text,
                                         ContextText(line.Context));
    std::fwrite(text.data(), 1, text.size(), stderr);
}

// Those that are told of a line on this thread right now.
thread_local std::vector<int> hearing;

void Tell(int id, const Hear& hear, const LogLine& line) {
    // A listener that logs while it hears would otherwise call itself without end. Others still
    // hear that line, so several ids can be on the list at once, the innermost last.
    if (std::ranges::find(hearing, id) != hearing.end()) return;
    hearing.push_back(id);
    try {
        hear(line);
    } catch (...) {
        std::fprintf(stderr, "A listener of the log failed: %s\n", DescribeError(std::current_exception()).c_str());
    }
    hearing.pop_back();
}

void Write(LogKind kind, std::string_view text, const Object* context) {
    LogLine line{kind, std::string(text), {}, context};
    Print(line);
    const auto listeners = Listeners::Instance().Copy();
    const bool isError = kind == LogKind::Error || kind == LogKind::Exception;
    // The trace is taken only for errors that someone listens to, as Print does not show it.
    if (isError && !listeners.empty()) line.StackTrace = StackTrace();
    for (const auto& [id, hear] : listeners) Tell(id, *hear, line);
}

}

namespace Log {

void Info(std::string_view text, const Object* context) { Write(LogKind::Info, text, context); }
void Warning(std::string_view text, const Object* context) { Write(LogKind::Warning, text, context); }
void Error(std::string_view text, const Object* context) { Write(LogKind::Error, text, context); }
void Exception(const std::exception_ptr& error, const Object* context) {
    Write(LogKind::Exception, DescribeError(error), context);
}

Listener::Listener(Hear hear) {
    auto& listeners = Listeners::Instance();
    std::lock_guard lock(listeners.mutex);
    _id = listeners.nextId++;
    listeners.all.emplace(_id, std::make_shared<Hear>(std::move(hear)));
}

Listener::~Listener() {
    auto& listeners = Listeners::Instance();
    std::lock_guard lock(listeners.mutex);
    listeners.all.erase(_id);
}

}

void RunLogged(const std::function<void()>& action, const Object* context) {
    try {
        // An exception ends the action at that point but goes no further than the log, whatever
        // its type.
        action();
    } catch (...) {
        Log::Exception(std::current_exception(), context);
    }
}

}
