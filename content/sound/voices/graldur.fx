# Graldur: slow, low and even, like a millstone.

throat graldur size=1.27 pitch=92>100@0.5>94@1 speed=0.78 rough=0.5 high=210

effect graldur-ready kind=voice loudness=-23 takes=2 vary=0.5 room=10 seconds=0.5
  say   graldur text=mo-rum

effect graldur-goes kind=voice loudness=-23 takes=2 vary=0.5 room=10 seconds=0.5
  say   graldur text=no-la

effect graldur-agrees kind=voice loudness=-23 takes=2 vary=0.5 room=10 seconds=0.5
  say   graldur text=hum-yo

effect graldur-nods kind=voice loudness=-23 takes=3 vary=0.5 room=8 seconds=0.3
  say   graldur text=hm

effect graldur-hears kind=voice loudness=-23 takes=3 vary=0.5 room=8 seconds=0.3
  say   graldur text=yo

effect graldur-casts kind=battle loudness=-23 takes=3 vary=0.5 room=10 seconds=0.5
  say   graldur text=morro-laa pitch=92>96@0.4>138@0.8>124@1

effect graldur-hurt kind=battle loudness=-28 takes=3 vary=0.7 room=6 seconds=0.3
  say   graldur text=hof speed=1.2 gain=8
  ring  pitch=220 partials=1,2.3,3.9 ring=0.07 fall=0.7 gain=-16                  # stone is hit

effect graldur-falls kind=alarm loudness=-22.5 takes=2 vary=0.5 length=1.6 room=12 seconds=0.6
  say   graldur text=omau pitch=98>104@0.2>62@1 speed=0.7 gain=12
  ring  pitch=165 partials=1,2.2,3.7,5.1 ring=0.16 fall=0.8 at=0.6 gain=-15       # his door falls on him
  noise volume=1>0@0.1 low=900>300@0.1 drive=2 at=0.6 gain=-12
