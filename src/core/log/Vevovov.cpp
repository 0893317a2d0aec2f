/*
 * Sends each message to the engine's log and then, with its tags split into a list and the call
 * stack, to the listeners in s_Logger. The public log calls all end in Write and differ just in
 * level. Serialize and Deserialize turn tags from a list into one text and back.
 */
#include "core/log/Vevovov.h"

#include "engine/base/Static.h"

#include <algorithm>
#include <cstdlib>
#include <execinfo.h>
#include <memory>

namespace {

Engine::Static<Engine::Event<const std::vector<std::string>&, const std::string&, const std::string&>> s_Logger;

std::string CaptureCallStack() {
    void* calls[64];
    const int count = backtrace(calls, int(std::size(calls)));
    // backtrace_symbols gives one allocated block for all names, so a single free releases it. If
    // it gives null, the stack stays empty.
    std::unique_ptr<char*, void (*)(void*)> names(backtrace_symbols(calls, count), &std::free);
    std::string text;
    for (int i = 2; names && i < count; ++i) // without this function and its caller
        text += names.get()[i] + std::string("\n");
    return text;
}

void Write(Engine::LogLevel level, std::string_view tags, std::string_view message) {
    const std::string text(message);
    Engine::Log::Write(level, text);
    // Capturing and naming the stack is costly, so it is done only if somebody listens.
    if (!s_Logger->IsEmpty()) s_Logger->Raise(Vevovov::Deserialize(tags), text, CaptureCallStack());
}

} // namespace

void Vevovov::AddVevovovLogger(const VevovovLog& listener) {
    // Removing first is what keeps a listener that is added again from being told twice.
    s_Logger->Remove(listener);
    s_Logger->Add(listener);
}

void Vevovov::RemoveVevovovLogger(const VevovovLog& listener) {
    s_Logger->Remove(listener);
}

void Vevovov::Log(std::string_view tags, std::string_view message) {
    Write(Engine::LogLevel::Information, tags, message);
}

void Vevovov::LogWarning(std::string_view tags, std::string_view message) {
    Write(Engine::LogLevel::Warning, tags, message);
}

void Vevovov::LogError(std::string_view tags, std::string_view message) {
    Write(Engine::LogLevel::Error, tags, message);
}

void Vevovov::LogException(std::string_view tags, std::string_view message) {
    Write(Engine::LogLevel::Exception, tags, message);
}

void Vevovov::LogException(std::string_view tags, const std::exception& exception) {
    LogException(tags, std::string_view(exception.what()));
}

// {" a ", "", "b"} becomes "a,b,". The comma at the end does no harm, as Deserialize drops empty
// pieces. A tag with a blank inside comes back as two.
std::string Vevovov::Serialize(const std::vector<std::string>& tags) {
    std::string text;
    for (const std::string& tag : tags)
        if (auto trimmed = Engine::Text::Trimmed(tag); !trimmed.empty()) text.append(trimmed) += ',';
    return text;
}

std::vector<std::string> Vevovov::Deserialize(std::string_view tags) {
    std::vector<std::string> parts;
    while (!tags.empty()) {
        // Without a separator the rest is the last piece. "a, b" gives "a", an empty piece between
        // comma and blank, which is dropped, and "b".
        const size_t end = std::min(tags.find_first_of(" ,;"), tags.size());
        if (auto trimmed = Engine::Text::Trimmed(tags.substr(0, end)); !trimmed.empty()) parts.emplace_back(trimmed);
        // Steps over the separator too; the limit matters for the last piece, which has none.
        tags.remove_prefix(std::min(end + 1, tags.size()));
    }
    return parts;
}

bool Vevovov::Contains(const std::vector<std::string>& tags, const std::vector<std::string>& within) {
    return std::ranges::find_first_of(tags, within) != tags.end();
}
