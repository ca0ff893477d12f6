/*
 * Carries out one HTTP request as part of a libcurl multi handle. The constructor sets up the
 * request and joins it to the multi handle, the callbacks then collect status, headers and body
 * while the transfer is driven from outside, and End settles the result and passes it to the main
 * thread. The first error text that is set decides the outcome, and it also makes IsRunning false.
 * A body meant for a file goes to a file with the ending ".part" first and gets its real name only
 * at the end.
 */
#include "Engine/Web/CurlTransfer.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

// The request is a reference into the state, so the state must be initialised before it and kept
// as long as it is used. A request that cannot be set up throws nothing to the caller but leaves
// its error in the answer.
CurlTransfer::CurlTransfer(CURLM* multi, std::shared_ptr<TransferState> state)
    : _multi(multi), _easy(curl_easy_init()), _state(std::move(state)), _request(_state->Request) {
    try {
        Prepare();
        curl_multi_add_handle(_multi, _easy);
    } catch (const std::exception& error) {
        _answer.Error = error.what();
    }
}

CurlTransfer::~CurlTransfer() {
    // The handle leaves the multi handle before it is freed, and the headers go last because
    // libcurl uses the list without copying it.
    curl_multi_remove_handle(_multi, _easy);
    curl_easy_cleanup(_easy);
    curl_slist_free_all(_headers);
    std::error_code ignored;
    // After a successful rename nothing has this name any more, so this removes only what was left
    // unfinished.
    if (!_part.empty()) std::filesystem::remove(_part, ignored);
    // Still set only if End was not called. This share is then let go on the main thread.
    if (_state) RunOnMainThread([state = std::move(_state)] {});
}

void CurlTransfer::Prepare() {
    // Holds for the first address and for those it is sent on to, so a redirect to a "file:"
    // address fails.
    for (const CURLoption protocols : {CURLOPT_PROTOCOLS_STR, CURLOPT_REDIR_PROTOCOLS_STR}) {
        curl_easy_setopt(_easy, protocols, "http,https");
    }
    curl_easy_setopt(_easy, CURLOPT_URL, _request.Url.c_str());
    curl_easy_setopt(_easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(_easy, CURLOPT_MAXREDIRS, 10L);
    // Seconds become milliseconds, 2.5 to 2500; 0 means no limit.
    curl_easy_setopt(_easy, CURLOPT_TIMEOUT_MS, static_cast<long>(_request.Timeout * 1000));
    // Tells a dead connection from a slow one when there is no time-out.
    curl_easy_setopt(_easy, CURLOPT_TCP_KEEPALIVE, 1L);
    // Keeps libcurl from using signals, which do not go well with several threads.
    curl_easy_setopt(_easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(_easy, CURLOPT_ERRORBUFFER, _curlError.data());
    curl_easy_setopt(_easy, CURLOPT_HEADERFUNCTION, &OnHeader);
    curl_easy_setopt(_easy, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(_easy, CURLOPT_WRITEFUNCTION, &OnBody);
    curl_easy_setopt(_easy, CURLOPT_WRITEDATA, this);
    SetMethod();
    SetHeaders();
}

void CurlTransfer::SetMethod() {
    if (_request.Method == "HEAD") {
        curl_easy_setopt(_easy, CURLOPT_NOBODY, 1L);
    } else if (_request.Method != "GET" || !_request.Body.empty()) {
        // The size is given because the body may contain zero bytes. libcurl does not copy the
        // body, so it has to stay in the request until the transfer is over. A GET with a body
        // comes here too and gets its method name back below.
        curl_easy_setopt(_easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_request.Body.size()));
        curl_easy_setopt(_easy, CURLOPT_POSTFIELDS, _request.Body.data());
        // A set method would also be used at the address that a post is sent on to.
        if (_request.Method != "POST") curl_easy_setopt(_easy, CURLOPT_CUSTOMREQUEST, _request.Method.c_str());
    }
}

void CurlTransfer::SetHeaders() {
    bool hasContentType = false;
    for (const auto& [name, value] : _request.Headers) {
        AddHeader(name, value);
        // A type among the request's own headers wins over ContentType.
        hasContentType |= EqualsIgnoreCase(name, "Content-Type");
    }
    if (!hasContentType && !_request.ContentType.empty()) {
        AddHeader("Content-Type", _request.ContentType);
    } else if (!hasContentType) {
        // Without this a form would be announced.
        _headers = curl_slist_append(_headers, "Content-Type:");
    }
    curl_easy_setopt(_easy, CURLOPT_HTTPHEADER, _headers);
}

void CurlTransfer::AddHeader(const std::string& name, const std::string& value) {
    // A line break would begin another header, and a zero would cut the line short.
    const auto breaksLine = [](char character) { return character == '\r' || character == '\n' || character == 0; };
    if (std::ranges::any_of(name + value, breaksLine)) throw ArgumentException("The header " + name + " breaks off.");
    // libcurl sends a header without a value only when it is written as "Name;", while "Name:"
    // would remove it.
    const std::string line = value.empty() ? name + ";" : name + ": " + value;
    _headers = curl_slist_append(_headers, line.c_str());
}

std::size_t CurlTransfer::OnHeader(const char* text, std::size_t size, std::size_t count, void* transfer) {
    static_cast<CurlTransfer*>(transfer)->ReadHeader(Trim({text, size * count}));
    return size * count;
}

void CurlTransfer::ReadHeader(std::string_view line) {
    // Each answer begins with such a line, so a redirect brings it more than once, and the status
    // of the last one stays.
    if (line.starts_with("HTTP/")) {
        // Those before belong to an address that sent us on.
        _answer.Headers = {};
        long status = 0;
        curl_easy_getinfo(_easy, CURLINFO_RESPONSE_CODE, &status);
        _answer.Status = static_cast<int>(status);
        return;
    }
    const std::size_t colon = line.find(':');
    if (colon == std::string_view::npos) return;
    // Names are kept in lower case, and repeated headers are joined: "Vary: a" and "Vary: b"
    // become "a, b".
    std::string& value = _answer.Headers[ToLower(line.substr(0, colon))];
    if (!value.empty()) value += ", ";
    value += Trim(line.substr(colon + 1));
}

std::size_t CurlTransfer::OnBody(const char* bytes, std::size_t size, std::size_t count, void* transfer) {
    // Anything but the full size breaks the transfer off.
    return static_cast<CurlTransfer*>(transfer)->ReadBody({bytes, size * count}) ? size * count : CURL_WRITEFUNC_ERROR;
}

bool CurlTransfer::ReadBody(std::string_view bytes) {
    curl_off_t expected = 0;
    curl_easy_getinfo(_easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &expected);
    const std::int64_t received = _state->Received + static_cast<std::int64_t>(bytes.size());
    // The announced size is -1 when unknown, and then the received bytes decide. With a limit of
    // 1000, an announced 5000 fails at the first piece, before any of it is stored.
    if (_request.LargestSize > 0 && std::max<std::int64_t>(expected, received) > _request.LargestSize) {
        _answer.Error = fmt::format("The answer has more than {} bytes.", _request.LargestSize);
        return false;
    }
    _state->Expected = expected;
    _state->Received = received;
    // The body of an error answer stays in memory, so it does not end up in the file that was
    // asked for.
    if (!_request.SaveTo.empty() && !HasFailed()) return Save(bytes);
    _answer.Body += bytes;
    return true;
}

bool CurlTransfer::Save(std::string_view bytes) {
    // Opened with the first piece, so a request that fails before any body arrives creates no
    // file.
    if (_part.empty()) {
        _part = _request.SaveTo;
        _part += ".part";
        _file.open(_part, std::ios::binary);
    }
    _file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    if (!_file) _answer.Error = "Cannot write " + _part.string();
    return _answer.Error.empty();
}

void CurlTransfer::KeepFile() {
    // An empty answer makes an empty file.
    if (!Save("")) return;
    // Writes out what is still buffered before the file gets its final name.
    _file.close();
    std::error_code error;
    std::filesystem::rename(_part, _request.SaveTo, error);
    if (error || !_file) _answer.Error = "Cannot write " + _request.SaveTo.string();
}

std::string CurlTransfer::DescribeFailure(CURLcode code) const {
    // libcurl fills the buffer only when it has details; it starts out with zeros, so otherwise
    // the general text is used.
    return _curlError[0] ? _curlError.data() : curl_easy_strerror(code);
}

void CurlTransfer::End(CURLcode code) {
    // An error set earlier is kept: over the size limit, libcurl would only report a failed write.
    if (code != CURLE_OK && _answer.Error.empty()) _answer.Error = DescribeFailure(code);
    // Comes before the result is chosen, because keeping the file can itself fail.
    if (_answer.Error.empty() && !HasFailed() && !_request.SaveTo.empty()) KeepFile();
    if (!_answer.Error.empty()) {
        _answer.Result = WebResult::ConnectionError;
    } else if (HasFailed()) {
        _answer.Result = WebResult::HttpError;
        _answer.Error = fmt::format("The server answered with status {}.", _answer.Status);
    } else {
        _answer.Result = WebResult::Success;
    }
    _state->HandOver(std::move(_answer));
    // The answer is handed over first, so that it is there when Finish runs. Afterwards the state
    // is gone from here and the request with it, so End can be called only once.
    RunOnMainThread([state = std::move(_state)] { state->Finish(); });
}

}
