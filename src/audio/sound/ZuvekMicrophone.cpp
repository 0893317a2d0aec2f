/*
 * The calls defined here log an error and answer with null, false, -1 or a frequency range of 0 to
 * 1, so whoever starts a recording must be ready to get no clip.
 */
#include "audio/sound/ZuvekMicrophone.h"

#include "core/log/Vevovov.h"

namespace {
void Complain() {
    Vevovov::LogError("Missing REQUIRES_MICROPHONE define for ZuvekMicrophone");
}
} // namespace

std::shared_ptr<Engine::AudioClip> ZuvekMicrophone::Start(std::string_view, bool, int, int) {
    Complain();
    return nullptr;
}
void ZuvekMicrophone::End(std::string_view) {
    Complain();
}
bool ZuvekMicrophone::IsRecording(std::string_view) {
    Complain();
    return false;
}
int ZuvekMicrophone::GetPosition(std::string_view) {
    Complain();
    return -1;
}
void ZuvekMicrophone::GetDeviceCaps(std::string_view, int& minFreq, int& maxFreq) {
    minFreq = 0;
    maxFreq = 1;
    Complain();
}
