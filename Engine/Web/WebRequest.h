#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>

#include "Engine/Core/Dictionary.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

struct TransferState;

// What to ask of a server. Only http and https addresses are taken, also when the server sends us elsewhere.
struct WebRequest {
    std::string Url;
    std::string Method = "GET";
    Dictionary<std::string, std::string> Headers = {};
    std::string Body = {};
    // Sent as a header of its own unless it is empty.
    std::string ContentType = {};
    // In seconds, for the whole transfer; 0 waits for ever.
    double Timeout = 0;
    // The answer goes to this file, which is replaced when all of it has come. Errors of the server leave it alone.
    std::filesystem::path SaveTo = {};
    // A longer answer is broken off; 0 takes any.
    std::int64_t LargestSize = 0;
};

// A server that answers with a status of 400 and above is an HTTP error, whatever it sends along.
enum class WebResult { Running, Success, ConnectionError, HttpError };

// A request on its way, and then its answer. All that it tells changes on the main thread alone, except the progress.
// Letting go of it ends the transfer.
class WebTransfer {
public:
    // Starts at once. A faulty request ends with a connection error, too.
    explicit WebTransfer(WebRequest request);
    WebTransfer(WebTransfer&&) noexcept = default;
    WebTransfer& operator=(WebTransfer&& other) noexcept;
    ~WebTransfer();

    // Completes when the transfer has ended, well or not.
    Task<> WaitAsync() const;
    // Holds up the program until then.
    void Wait() const;

    bool IsDone() const { return Result() != WebResult::Running; }
    // From 0 to 1; stays 0 while the size is not known.
    float Progress() const;
    std::int64_t ReceivedBytes() const;

    WebResult Result() const;
    // 0 without an answer.
    int Status() const;
    // Empty when all went well.
    const std::string& Error() const;
    // The name in any letter case. Empty when it is missing.
    std::string Header(std::string_view name) const;
    // Also of an HTTP error. Empty when the answer went to a file.
    const std::string& Body() const;

private:
    std::shared_ptr<TransferState> _state;
};

}
