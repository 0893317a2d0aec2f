#pragma once
// How the game and its helper program (tools/webview) talk: lines of text over a socket, pictures in shared memory.
// The helper ends when the socket closes. Places are pixels from the upper left corner.
//
// To the helper                          To the game
//   size WIDTH HEIGHT PERCENT (of zoom)    asking ADDRESS          the page is being asked for
//   tap X Y                                answered                its server has begun to answer
//   scroll X Y (by so much)                loaded                  for each page, only if it is a good one
//   focus STEP (to another link)           failed WHY
//   follow (the link in focus)             picture WIDTH HEIGHT    no other comes before "taken"
//   taken                                  sight WORDS⇥X Y WIDTH HEIGHT LINK⇥…
//                                          stayed                  a link was refused: the old page stays
//                                          command jcallback://…

#include <cstddef>

namespace Engine::WebProtocol {

constexpr int SocketDescriptor = 3, MemoryDescriptor = 4; // as the helper finds them
// A picture lies at the start of the memory as an Image holds it.
constexpr int LongestSide = 4096;
constexpr size_t MemorySize = size_t(LongestSide) * LongestSide * 4;

} // namespace Engine::WebProtocol
